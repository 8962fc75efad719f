import { EPSILON, type Ticking } from "../World";
import { Composition } from "./Composition";

const ROLL_TIME = 1;

/** Rolls evenly from one number to another. */
export class RotationCounter extends Composition implements Ticking {
  value = 0;
  isSwitchedOn = true;
  isRollPaused = false;
  format = { text: "", placeholder: "" };
  readonly onEndRotate = this.handlers();
  #running: { from: number; to: number; passed: number } | null = null;

  get isComplete() {
    return !this.#running;
  }

  setValue(value: number) {
    this.#running = null;
    this.value = value;
  }

  rollTo(to: number) {
    this.#running = { from: this.value, to, passed: 0 };
    this.world.actions.add(this);
  }

  tick(dt: number) {
    const roll = this.#running;
    if (!roll) return this.world.actions.delete(this);
    if (this.isRollPaused || this.isStopped) return;
    roll.passed += dt;
    if (roll.passed < ROLL_TIME - EPSILON) {
      this.value = Math.trunc(roll.from + (roll.to - roll.from) * (roll.passed / ROLL_TIME));
    } else {
      this.setValue(roll.to);
      this.onEndRotate.run();
    }
  }
}
