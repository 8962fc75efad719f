import { TimedAction } from "../actions/TimedAction";
import type { World } from "../World";
import { Span } from "./Timeline";

/** What has a time that an action can move: layers and players. */
export interface Rewindable {
  readonly time: number;
  rewind(span: Span): void;
}

/** The time starts at `from`, by default the target's own, and ends at `to`, or `by` seconds further. */
export interface Way {
  from?: number;
  to?: number;
  by?: number;
}

/** Moves the time of a layer or a player evenly; without a duration and a speed, as fast as it would play. */
export class RewindAction extends TimedAction {
  private from = 0;
  private to = 0;
  private last: Span | null = null;

  constructor(
    world: World,
    private readonly target: Rewindable,
    private readonly way: Way,
    private readonly time: number,
    private readonly speed = 0,
  ) {
    super(world);
    this.plan();
  }

  copy() {
    return new RewindAction(this.world, this.target, this.way, this.time, this.speed);
  }

  protected override begin() {
    this.plan();
    this.last = null;
  }

  protected show(progress: number) {
    const at = progress === 1 ? this.to : this.from + (this.to - this.from) * progress;
    // Events at the time where the target stands were raised already, unless it first jumps to another time.
    const isJump = !this.last && this.way.from !== undefined;
    this.last = new Span(this.last?.to ?? this.from, at, isJump);
    this.target.rewind(this.last);
  }

  private plan() {
    const { from = this.target.time, by = 0, to = from + by } = this.way;
    this.from = from;
    this.to = to;
    this.seconds = this.time || Math.abs(to - from) / (this.speed || 1);
  }
}
