import { EngineNumberLabel } from "./EngineNumberLabel";

/** A counter whose digits roll evenly to the next value. */
export class PhantomCounter extends EngineNumberLabel {
  maxValue = Number.POSITIVE_INFINITY;
  elementRotateSpeed = 1;
  /** A count to the next value takes 1 / `growSpeed` seconds. */
  growSpeed = 1;
  private wait = 0;

  init(value: number, wait: number) {
    this.setNum(Math.min(value, this.maxValue));
    this.wait = wait;
  }

  /** Lets a count that still waits begin at once. */
  removeWait() {
    this.wait = 0;
    if (this.lastNum !== this.num) this.switchTo(this.lastNum);
  }

  switchTo(value: number) {
    this.stop();
    this.addCount(Math.min(value, this.maxValue), 1 / this.growSpeed, this.wait);
    this.wait = 0;
  }
}
