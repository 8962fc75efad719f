import { EPSILON, type Ticking } from "../World";
import { EngineLabel } from "./EngineLabel";
import { grouped, shortForm, withoutEndZeros } from "./numberText";

interface Count {
  to: number;
  seconds: number;
  /** Seconds to wait before the count begins. */
  wait: number;
  from?: number;
  passed: number;
}

/** Shows a number, and counts evenly from one number to the next. Several counts run one after the other. */
export class EngineNumberLabel extends EngineLabel implements Ticking {
  override text = "0";
  num = 0;
  prefix = "";
  endPrefix = "";
  isGrouped = false;
  isShort = false;
  /** The least number that is written in the short form. */
  shortFrom = 1000;
  isRounded = false;
  /** Decimal places that are always written; -1 writes those that the number has. */
  decimals = -1;
  wholeFrom = Number.POSITIVE_INFINITY;
  hasNoEndZeros = false;
  isZeroEmpty = false;
  sizeLimit = 0;

  readonly onSwitchEnd = this.handlers();
  #running: Count[] = [];

  /** The number that the latest count ends on. */
  get lastNum(): number {
    return this.#running.at(-1)?.to ?? this.num;
  }

  setNum(num: number) {
    this.#running = [];
    this.show(num);
  }

  /** Counts to `num` once the earlier counts have ended. If none runs and both times are 0, `num` shows at once. */
  addCount(num: number, seconds: number, wait = 0) {
    if (!this.#running.length && seconds + wait <= 0) this.show(num);
    this.#running.push({ to: num, seconds, wait, passed: 0 });
    this.world.actions.add(this);
  }

  countTo(num: number, seconds: number) {
    this.#running = [];
    this.addCount(num, seconds);
  }

  /** Gives the running count another duration. */
  setCountTime(seconds: number) {
    const [count] = this.#running;
    if (count) count.seconds = seconds;
  }

  stop() {
    this.#running = [];
  }

  /** Changes how the number is written. */
  format(settings: Partial<EngineNumberLabel>) {
    Object.assign(this, settings);
    this.write();
  }

  tick(dt: number) {
    if (this.isStopped) return;
    const [count] = this.#running;
    if (!count) return this.world.actions.delete(this);
    count.passed += dt;
    const time = count.passed - count.wait;
    if (time < -EPSILON) return;
    count.from ??= this.num;
    if (time + EPSILON < count.seconds) {
      this.show(between(count.from, count.to, time / count.seconds));
    } else {
      this.#running.shift();
      this.show(count.to);
      this.onSwitchEnd.run();
    }
  }

  private show(num: number) {
    this.num = num;
    this.write();
  }

  private write() {
    this.text = `${this.prefix}${this.numberText()}${this.endPrefix}`;
  }

  private numberText(): string {
    const { num } = this;
    if (num === 0 && this.isZeroEmpty) return "";
    if (this.isShort && Math.abs(num) >= this.shortFrom) return shortForm(num);
    const isWhole = this.isRounded || Math.abs(num) >= this.wholeFrom;
    const decimals = isWhole ? 0 : this.decimals;
    const text = decimals < 0 ? `${num}` : num.toFixed(decimals);
    const shown = this.hasNoEndZeros ? withoutEndZeros(text) : text;
    return this.isGrouped ? grouped(shown) : shown;
  }
}

/** The number at `share` of the way, rounded down to a whole one, or to cents if `from` or `to` has decimals. */
function between(from: number, to: number, share: number): number {
  const unit = Number.isInteger(from) && Number.isInteger(to) ? 1 : 100;
  return Math.floor((from + (to - from) * share) * unit + EPSILON) / unit;
}
