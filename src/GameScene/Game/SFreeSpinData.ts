import type { CProxy } from "#CorvelFramework/CProxy";
import type { FreeSpinRecord } from "#engine/spin";

/** The engine's record of the free spins, or of the bonus, that are played now. Amounts are in coins. */
export class SFreeSpinData {
  constructor(public proxy: CProxy) {}

  get #record(): FreeSpinRecord {
    return this.proxy.Get() as FreeSpinRecord;
  }

  get totalWin(): number {
    return this.#record.totalWin;
  }

  set totalWin(value: number) {
    this.#record.totalWin = value;
  }

  /** The part of the win that the spins themselves have brought. */
  get gameWin(): number {
    return this.#record.gameWin;
  }

  set gameWin(value: number) {
    this.#record.gameWin = value;
  }

  get bonusWin(): number {
    return this.#record.bonusWin;
  }

  set bonusWin(value: number) {
    this.#record.bonusWin = value;
  }

  /** The multiplier of the wins. */
  get mp(): number {
    return this.#record.mp;
  }

  set mp(value: number) {
    this.#record.mp = value;
  }

  /** Free spins awarded. */
  get all(): number {
    return this.#record.all;
  }

  set all(value: number) {
    this.#record.all = value;
  }

  /** Free spins still to play; 0 on the last one. */
  get last(): number {
    return this.#record.last;
  }

  set last(value: number) {
    this.#record.last = value;
  }

  /** Free spins that a retrigger has added. */
  get extra(): number {
    return this.#record.extra;
  }

  set extra(value: number) {
    this.#record.extra = value;
  }

  get step(): number {
    return this.#record.step;
  }

  set step(value: number) {
    this.#record.step = value;
  }

  get param(): number {
    return this.#record.param;
  }

  set param(value: number) {
    this.#record.param = value;
  }
}
