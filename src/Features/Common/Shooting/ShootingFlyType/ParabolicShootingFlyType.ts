import type { Vector } from "#engine";
import { DefaultShootingFlyType } from "#Features/Common/Shooting/ShootingFlyType/DefaultShootingFlyType";

/** An arc whose control point is `100 * factor` above the start, however far away the target is. */
export class ParabolicShootingFlyType extends DefaultShootingFlyType {
  override getMidCoordByFactor([startX, startY]: Vector, [endX]: Vector, factor: number): [Vector, Vector] {
    const middle: Vector = [(startX + endX) / 2, startY + 100 * factor];
    return [middle, middle];
  }
}
