import { engine, type Vector } from "#engine";
import { DefaultShootingFlyType } from "#Features/Common/Shooting/ShootingFlyType/DefaultShootingFlyType";

/** Bends the path of each element by a random amount, to a random side. */
export class RandomizeShootingFlyType extends DefaultShootingFlyType {
  override getMidCoordByFactor(start: Vector, end: Vector, factor: number): [Vector, Vector] {
    const bend = engine.GetRandomF(0, factor);
    const signed = engine.GetRandom(0, 1) > 0 ? bend : -bend;
    return [this.getMidCoord(start, end, signed), this.getMidCoord(end, start, -signed)];
  }

  /** Returns a point beside `start`, at a right angle to the line from `start` to `end`. */
  getMidCoord(start: Vector, end: Vector, factor: number): Vector {
    return [start[0] + (end[1] - start[1]) * factor, start[1] - (end[0] - start[0]) * factor];
  }
}
