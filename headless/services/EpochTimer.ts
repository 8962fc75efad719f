import { EngineNode } from "../scene/EngineNode";
import { Clock } from "../utilities/Clock";

/** Calls when the server's time reaches a moment; one that has passed is reached in the next frame. */
export class EpochTimer extends EngineNode {
  readonly onTime = this.handlers();
  private cancel: (() => void) | null = null;

  start(targetTime: number) {
    this.stop();
    const secondsOfRun = targetTime - this.world.get(Clock).start;
    this.cancel = this.world.later(() => this.onTime.run(), Math.max(0, secondsOfRun - this.world.now));
  }

  stop() {
    this.cancel?.();
    this.cancel = null;
  }

  protected override wasDeleted() {
    this.stop();
    super.wasDeleted();
  }
}
