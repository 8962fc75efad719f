import type { Vector } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

/** A curve of `ShootingCustomElement`: an even arc. */
export class DefaultShootingFlyType {
  /** The two control points between start and end. */
  getMidCoordByFactor(start: Vector, end: Vector, factor: number): [Vector, Vector] {
    const middle = FeatureUtils.CalcMiddlePoint(start, end, factor);
    return [middle, middle];
  }
}
