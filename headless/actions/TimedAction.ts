import type { EngineNode } from "../scene/EngineNode";
import { EPSILON } from "../World";
import { EngineAction } from "./EngineAction";

/** An action with a length. It shows how far it has come, and its end exactly. */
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

  /** Its turn has come: it starts from what it finds now. */
  protected begin() {}

  /** `progress` goes from 0 to 1. */
  protected abstract show(progress: number): void;
}
