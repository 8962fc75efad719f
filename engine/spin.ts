import type { Handle } from "./values";

/** The record of the last spin. Its fields are read and written directly. */
export interface SpinRecord extends Handle {
  bonusType: string;
  bonusSubType: string;
  /** Of the bonus that the spin has won; -1 once it has ended. */
  bonusId: number;
  /** Of the bonus that is played now; -1 for none. */
  currentBonusId: number;
  /** The server's token of the bonus. */
  bonusCode: string;
  lastWin: number;
  readonly JackpotWin: number;
  readonly isJackpotWin: boolean;
  readonly isLevelUp: boolean;
  showSpecialWinPopup: boolean;
}

/** The record of the free spins or the bonus that are played. Amounts are in coins. */
export interface FreeSpinRecord extends Handle {
  totalWin: number;
  gameWin: number;
  bonusWin: number;
  /** The multiplier of the wins. */
  mp: number;
  /** Free spins awarded. */
  all: number;
  /** Free spins still to play. */
  last: number;
  /** Free spins that came on top. */
  extra: number;
  step: number;
  param: number;
}

/** One win line. It is reached through operations only. */
export type WinLineRecord = Handle;
