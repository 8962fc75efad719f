import type { Vector } from "#engine";

/** [x, y]; longer lists count with their first two numbers. */
type Point = readonly number[];

const combine = (l: Point, r: Point, f: (l: number, r: number) => number): Vector => [f(l[0]!, r[0]!), f(l[1]!, r[1]!)];

/** Arithmetic on [x, y], which leaves its arguments as they are. */
export const MMath = {
  vec2sub: (lVec: Point, rVec: Point) => combine(lVec, rVec, (l, r) => l - r),
  vec2add: (lVec: Point, rVec: Point) => combine(lVec, rVec, (l, r) => l + r),
  vec2mult: (vec: Point, multiplier: number): Vector => [vec[0]! * multiplier, vec[1]! * multiplier],
  vec2prod: (lVec: Point, rVec: Point) => combine(lVec, rVec, (l, r) => l * r),
  vec2div: (vec: Point, divider: number): Vector => [vec[0]! / divider, vec[1]! / divider],
  vec2DivVec2: (vec1: Point, vec2: Point) => combine(vec1, vec2, (l, r) => l / r),
  /** The distance between two points. */
  vec2length: (lVec: Point, rVec: Point) => Math.hypot(rVec[0]! - lVec[0]!, rVec[1]! - lVec[1]!),
  /** `from`, moved to the left of the way to `to` by `factor` of its length: a control point for curved flights. */
  GetMid(from: Point, to: Point, factor: number): Vector {
    const [dx, dy] = MMath.vec2mult(MMath.vec2sub(to, from), factor);
    return [from[0]! - dy, from[1]! + dx];
  },
  clamp(num: number, min: number, max: number): number {
    return num <= min ? min : Math.min(num, max);
  },
};

/** Keeps `target` between `min` and `max`. */
export function bound(min: number, target: number, max: number): number {
  return Math.max(min, Math.min(max, target));
}

/** Rounds to `precision` decimals, halves away from zero. Texts are read as numbers. */
export function RoundFloat(value: number | string, precision: number): number {
  return Number(Number(value).toFixed(precision));
}

/** The direction of a vector in radians, from 0 along the x axis up to 2π, growing towards the y axis. */
export function angle(vec2: Point): number {
  const [x, y] = [vec2[0]!, vec2[1]!];
  const arc = Math.acos(x / Math.hypot(x, y));
  return y < 0 ? 2 * Math.PI - arc : arc;
}
