import type { EngineNode } from "../scene/EngineNode";
import { EPSILON } from "../World";
import { EngineAction } from "./EngineAction";

/** An action with a length: it calls `show` as time passes, in the end with exactly 1. */
export abstract class TimedAction extends EngineAction {
  seconds = 0;
  protected passed = 0;
  private isUnderWay = false;

  run(dt: number, _node: EngineNode): number | null {
    if (!this.isUnderWay) this.begin();
    this.isUnderWay = true;
    this.passed += dt;
    const isDone = this.passed >= this.seconds - EPSILON;
    this.show(isDone ? 1 : this.passed / this.seconds);
    return isDone ? Math.max(0, Math.min(dt, this.passed - this.seconds)) : null;
  }

  override restart() {
    this.passed = 0;
    this.isUnderWay = false;
  }

  override get duration() {
    return this.seconds;
  }

  /** Called when the action's turn has come, to read the values that it starts from. */
  protected begin() {}

  /** `progress` goes from 0 to 1. */
  protected abstract show(progress: number): void;
}
