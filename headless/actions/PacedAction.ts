import type { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";
import { CompositeAction, type EngineAction } from "./EngineAction";

/** Returns how far an action with this duration is after `seconds`, also in seconds. */
export type Pace = (seconds: number, duration: number) => number;

/** Runs one action at a changing speed: `pace` says how far the action is after how many seconds. */
export class PacedAction extends CompositeAction {
  private passed = 0;

  constructor(
    world: World,
    private readonly pace: Pace,
    children: readonly EngineAction[],
  ) {
    super(world, children);
  }

  run(dt: number, node: EngineNode): number | null {
    const [inner] = this.children;
    if (!inner) return dt;
    const before = this.pace(this.passed, inner.duration);
    this.passed += dt;
    const rest = inner.run(this.pace(this.passed, inner.duration) - before, node);
    if (this.isDeleted) return null;
    if (inner.isDeleted) return 0;
    return rest === null ? null : Math.min(dt, rest);
  }

  override restart() {
    this.passed = 0;
    super.restart();
  }

  override get duration() {
    return this.children[0]?.duration ?? 0;
  }

  copy() {
    return new PacedAction(this.world, this.pace, this.copyChildren());
  }
}

/** A pace that keeps the duration: `curve` turns the progress of time into that of the action, both from 0 to 1. */
export function eased(curve: (progress: number) => number): Pace {
  return (seconds, duration) =>
    seconds < duration && Number.isFinite(duration) ? duration * curve(seconds / duration) : seconds;
}

/** The speed is 1 + `start` at first, and changes evenly to 1 + `end`, which it reaches after `time` seconds. */
export function accelerated(start: number, end: number, time: number): Pace {
  return (seconds) => {
    const change = Math.min(seconds, time);
    const growth = time > 0 ? start * change + ((end - start) * change ** 2) / (2 * time) : 0;
    return seconds + growth + end * (seconds - change);
  };
}
