import { EngineNode } from "../scene/EngineNode";
import { Clock } from "../utilities/Clock";

/** Calls `onTime` when the server's time reaches `targetTime`, or in the next frame if that has passed. */
export class EpochTimer extends EngineNode {
  readonly onTime = this.handlers();
  private callOff = () => {};

  start(targetTime: number) {
    this.callOff();
    const secondsOfRun = targetTime - this.world.get(Clock).start;
    this.callOff = this.world.later(() => this.onTime.run(), Math.max(0, secondsOfRun - this.world.now));
  }

  stop() {
    this.callOff();
  }

  protected override wasDeleted() {
    this.callOff();
    super.wasDeleted();
  }
}
