/*
 * Supplies the basic actions and the composites that combine them. They share one contract: `run`
 * returns null while an action needs more frames, and otherwise the seconds of `dt` that it left
 * unused. Composites pass that rest on, so a chain loses no time at frame borders. `restart`
 * clears progress so that the same objects can run again, while `copy` builds new ones without
 * progress.
 */
import type { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import { EPSILON, type World } from "../World";
import { CompositeAction, EngineAction } from "./EngineAction";
import { TimedAction } from "./TimedAction";

/** Runs its children one after another; steps that take no time share a frame. */
export class SequenceAction extends CompositeAction {
  /** Whether the sequence stays on its node when it is empty, and runs actions that are added later. */
  isLasting = false;
  /**
   * Finished children stay in `children`, so that `restart` can replay them and `duration` still
   * counts them. A lasting sequence deletes them instead.
   */
  private done = new Set<EngineAction>();

  run(dt: number, node: EngineNode): number | null {
    let left = dt;
    // The next child is looked up afresh after each step, because a callback may have changed the
    // children meanwhile.
    for (let child = this.next; child; child = this.next) {
      if (child.isNew) return null;
      const rest = child.run(left, node);
      // A child's callback can delete the whole sequence, and then no further child may run.
      if (this.isDeleted) return null;
      if (rest === null && !child.isDeleted) return null;
      // A wait of 0.3 in a frame of 0.5 leaves 0.2 for the next child. A child that was deleted
      // while it ran, without a result, passes on all the time it was given.
      left = rest ?? left;
      if (this.isLasting) child.delete();
      else this.done.add(child);
    }
    return left;
  }

  protected override wasRun() {
    if (!this.isLasting) this.delete();
  }

  override restart() {
    this.done.clear();
    super.restart();
  }

  override get duration() {
    return this.children.reduce((sum, child) => sum + child.duration, 0);
  }

  copy() {
    const copy = new SequenceAction(this.world, this.copyChildren());
    copy.isLasting = this.isLasting;
    return copy;
  }

  private get next() {
    return this.children.find((child) => !this.done.has(child));
  }
}

/** Runs its children at the same time and ends with the last of them. */
export class SimultaneousAction extends CompositeAction {
  private done = new Set<EngineAction>();

  run(dt: number, node: EngineNode): number | null {
    let left = dt;
    let isRunning = false;
    for (const child of this.children) {
      if (this.done.has(child) || child.isDeleted) continue;
      // Each child gets the full `dt`, not what its siblings left. With waits of 0.1 and 0.4 in a
      // frame of 0.5 the rests are 0.4 and 0.1, and the smaller one belongs to the child that
      // ended last.
      const rest = child.isNew ? null : child.run(dt, node);
      if (this.isDeleted) return null;
      if (rest !== null) {
        this.done.add(child);
        left = Math.min(left, rest);
      } else if (!child.isDeleted) isRunning = true;
    }
    return isRunning ? null : left;
  }

  override restart() {
    this.done.clear();
    super.restart();
  }

  override get duration() {
    // The leading 0 is the answer for an empty group, where `Math.max` alone would give minus
    // infinity.
    return Math.max(0, ...this.children.map((child) => child.duration));
  }

  copy() {
    return new SimultaneousAction(this.world, this.copyChildren());
  }
}

/** Runs one action again and again; one that takes no time runs once per frame. */
export class RepeatAction extends CompositeAction {
  private runs = 0;

  constructor(
    world: World,
    children: readonly EngineAction[],
    private readonly count = -1,
  ) {
    super(world, children);
  }

  run(dt: number, node: EngineNode): number | null {
    // One frame can hold several runs: an inner wait of 0.2 in a frame of 0.5 leaves 0.3, then
    // 0.1, and the third run goes on in the next frame. A negative `count` is never reached, so
    // the loop has no last run.
    for (let left = dt; ; ) {
      const [inner] = this.children;
      if (!inner || this.runs === this.count) return left;
      const rest = inner.run(left, node);
      if (this.isDeleted) return null;
      if (inner.isDeleted) return rest ?? left;
      if (rest === null) return null;
      this.runs++;
      if (this.runs === this.count) return rest;
      inner.restart();
      // A run that used up no time would repeat forever within this frame, so the next one waits
      // for the next frame.
      if (rest > left - EPSILON) return null;
      left = rest;
    }
  }

  override restart() {
    this.runs = 0;
    super.restart();
  }

  override get duration() {
    return this.count < 0 ? Number.POSITIVE_INFINITY : this.count * (this.children[0]?.duration ?? 0);
  }

  copy() {
    return new RepeatAction(this.world, this.copyChildren(), this.count);
  }
}

/** Lets time pass. */
export class WaitingAction extends TimedAction {
  constructor(
    world: World,
    override seconds: number,
  ) {
    super(world);
  }

  protected show() {}

  copy() {
    return new WaitingAction(this.world, this.seconds);
  }
}

/** Calls back when its turn comes, unless the listener has been deleted. */
export class RunEventAction extends EngineAction {
  constructor(
    world: World,
    private readonly callback: () => void,
    private readonly listener: EngineObject | null = null,
  ) {
    super(world);
  }

  run(dt: number) {
    // Without a listener the optional chain gives undefined, so the callback runs. When the
    // listener is deleted, the action still ends and hands back its time.
    if (!this.listener?.isDeleted) this.world.guard(this.callback);
    return dt;
  }

  copy() {
    return new RunEventAction(this.world, this.callback, this.listener);
  }
}

/** Calls a function every `delay` seconds; with a delay of 0, in every frame. */
export class RunFuncAction extends EngineAction {
  private wait = 0;
  private calls = 0;

  constructor(
    world: World,
    private readonly callback: () => void,
    private readonly delay: number,
    private readonly times: number,
  ) {
    super(world);
  }

  run(dt: number): number | null {
    this.wait += dt;
    // Catches up on calls that a long frame has skipped: a delay of 0.2 and a frame of 0.5 give
    // two calls and carry 0.1 over. The callback may delete the action, which ends the loop.
    while (this.wait >= this.delay - EPSILON && !this.isDeleted) {
      // The tolerance lets a call come slightly early, and the difference must not turn into a
      // negative wait.
      this.wait = Math.max(0, this.wait - this.delay);
      this.calls++;
      this.world.guard(this.callback);
      if (this.calls === this.times) return this.wait;
      // With no delay the loop condition would stay true, so one call per frame is forced here.
      if (this.delay <= EPSILON) return null;
    }
    return null;
  }

  override restart() {
    this.wait = 0;
    this.calls = 0;
  }

  override get duration() {
    return this.times < 0 ? Number.POSITIVE_INFINITY : this.times * this.delay;
  }

  copy() {
    return new RunFuncAction(this.world, this.callback, this.delay, this.times);
  }
}
