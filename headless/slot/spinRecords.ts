import type { engineObject } from "#engine";
import type { FreeSpinRecord, SpinRecord, WinLineRecord } from "#engine/spin";

export const SpecialWin = { none: 0, big: 1 } as const;

/** The result of the last spin. The client reads and writes the fields by their names. */
export class SpinData implements SpinRecord {
  declare readonly [engineObject]: true;

  bonusType = "";
  bonusSubType = "";
  bonusId = -1;
  currentBonusId = -1;
  /** The token of the bonus, which games call its code. */
  bonusCode = "";
  lastWin = 0;
  JackpotWin = 0;
  isJackpotWin = false;
  isLevelUp = false;
  specialWinType: number = SpecialWin.none;
  showSpecialWinPopup = false;

  /** Symbol ids by reel and cell. */
  wheels: number[][] = [];
  win = 0;
  winLines: WinLine[] = [];

  isWinning(reel: number, cell: number): boolean {
    return this.winLines.some((line) => Boolean(line.positions[reel]?.[cell]));
  }
}

/** The free spins, or the bonus, that are played now. */
export class FreeSpinData implements FreeSpinRecord {
  declare readonly [engineObject]: true;

  totalWin = 0;
  gameWin = 0;
  bonusWin = 0;
  mp = 1;
  all = 0;
  last = 0;
  extra = 0;
  step = 0;
  param = 0;
}

/** One pay line that has won. */
export class WinLine implements WinLineRecord {
  declare readonly [engineObject]: true;

  win = 0;
  line = 0;
  symbol = 0;
  count = 0;
  multiplier = 1;
  /** The ids of the winning symbols, from the left. */
  elements: number[] = [];
  /** 1 by reel and cell where a symbol is part of the win. */
  positions: number[][] = [];
}
