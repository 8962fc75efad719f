import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { TimedAction } from "./TimedAction";

/** Gets the value of a property at the start. Returns a function for the value at any progress, from 0 to 1. */
export type Way = (start: number[]) => (progress: number) => readonly number[];

/** Changes one property of an object over time, a number or a list of numbers. */
export class PropertyAction extends TimedAction {
  private at: (progress: number) => readonly number[] = () => [];

  constructor(
    world: World,
    readonly target: EngineObject,
    private readonly property: string,
    private readonly way: Way,
    override seconds: number,
  ) {
    super(world);
  }

  copy() {
    return new PropertyAction(this.world, this.target, this.property, this.way, this.seconds);
  }

  protected override begin() {
    this.at = this.way(readNumbers(this.target, this.property));
  }

  protected show(progress: number) {
    writeNumbers(this.target, this.property, this.at(progress));
  }
}

/** A straight way to the value `to`: from the value `from`, or else from the value at the start. */
export function line(to: readonly number[], from?: readonly number[]): Way {
  return (start) => (progress) => between(from ?? start, to, progress);
}

export function changeBy(change: readonly number[]): Way {
  return (start) => line(start.map((value, i) => value + (change[i] ?? 0)))(start);
}

export function bezier(points: readonly (readonly number[])[]): Way {
  return () => (progress) => {
    let curve = points;
    while (curve.length > 1) curve = curve.slice(1).map((point, i) => between(curve[i]!, point, progress));
    return curve[0] ?? [];
  };
}

export function ellipse(
  [x = 0, y = 0]: readonly number[],
  [width = 0, height = 0]: readonly number[],
  start: number,
  finish: number,
): Way {
  return () => (progress) => {
    const [angle = 0] = between([start], [finish], progress);
    return [x + width * Math.cos(angle), y + height * Math.sin(angle)];
  };
}

export function readNumbers(target: EngineObject, property: string): number[] {
  return [(target as unknown as Record<string, number | number[]>)[property] ?? []].flat();
}

/** Sets a property. Numbers that `values` leaves out stay as they are, such as the alpha of a colour. */
export function writeNumbers(target: EngineObject, property: string, values: readonly number[]) {
  const record = target as unknown as Record<string, number | number[]>;
  const now = record[property];
  record[property] = Array.isArray(now) ? now.map((value, i) => values[i] ?? value) : (values[0] ?? now ?? 0);
}

function between(from: readonly number[], to: readonly number[], progress: number): readonly number[] {
  return progress === 1 ? to : from.map((value, i) => value + ((to[i] ?? value) - value) * progress);
}
