import type { Vector } from "#engine";
import { DefaultShootingFlyType } from "#Features/Common/Shooting/ShootingFlyType/DefaultShootingFlyType";

/** Rises by the same height, however far the way is. */
export class ParabolicShootingFlyType extends DefaultShootingFlyType {
  override getMidCoordByFactor([startX, startY]: Vector, [endX]: Vector, factor: number): [Vector, Vector] {
    const middle: Vector = [(startX + endX) / 2, startY + 100 * factor];
    return [middle, middle];
  }
}
