import type { BonusInfo, ReelsInfo, RespinInfo } from "./protocol";

/** How many respins there are at the start, and again after each one that brings a symbol with a value. */
const RESPINS = 3;
/** The bonus id that stands for respins. */
export const RESPIN_BONUS = 2;

/** A hold-and-respin bonus as the game server plays it: symbols with a value stay, and are paid in the end. */
export class RespinBonus {
  private left = RESPINS;

  /** `values`: total bets by reel, 0 for an ordinary symbol. `wheels`: those of the spin that won the bonus. */
  constructor(
    readonly bonusToken: string,
    private readonly bet: number,
    private readonly wheels: number[][],
    private values: number[],
  ) {}

  get isOver(): boolean {
    return this.left === 0;
  }

  get win(): number {
    return this.bet * this.values.reduce((sum, value) => sum + value, 0);
  }

  /** The bonus as the server describes it, with the respins that are left. */
  get info(): BonusInfo {
    const wins = { gameWin: 0, bonusWin: 0, totalWin: 0 };
    return {
      id: RESPIN_BONUS,
      bonusToken: this.bonusToken,
      bet: this.bet,
      init: { spinsAmount: RESPINS, reels: this.reels },
      bonusGamePlay: { spinsAmount: this.left, spinsCountdown: this.left, spinsExtra: 0, multiplier: 1, ...wins },
    };
  }

  respin(landed: number[] = []): RespinInfo {
    const isRefilled = this.values.some((value, reel) => !value && landed[reel]);
    this.values = this.values.map((value, reel) => value || landed[reel] || 0);
    this.left = isRefilled ? RESPINS : this.left - 1;
    if (this.values.every(Boolean)) this.left = 0;
    const respin = { spinsCountdown: this.left, reels: this.reels };
    if (!this.isOver) return respin;
    return { ...respin, gameWin: 0, bonusWin: this.win, totalWin: this.win, end: { reels: { wheels: this.wheels } } };
  }

  /** The reels as the respins show them, with one cell each. */
  private get reels(): ReelsInfo {
    const top = this.wheels.map(([id = 0]) => id);
    const special = top[this.values.findIndex(Boolean)] ?? 0;
    return { wheels: this.values.map((value, reel) => [value ? special : (top[reel] ?? 0)]), values: this.values };
  }
}
