// What the game server tells of a respin bonus. Amounts are in coins.

/** The symbols of the reels. The game reads them; the bonus itself looks only at these entries. */
export interface ReelsRecord {
  /** What runs by on the reels. */
  currentSequences?: unknown;
  /** The sequence in use. */
  symbolsSequence?: number;
}

interface StartRecord {
  /** The respins at the start. */
  spinsAmount?: number;
  reels?: ReelsRecord;
}

/** The spin has won a respin bonus. */
export interface RespinTrigger {
  bonus?: { bonusToken?: string; init?: StartRecord };
}

/** A bonus that was left in the middle, or one that follows the respins. */
export interface RespinRestore {
  id?: number;
  bonusToken?: string;
  bet?: number;
  lines?: number;
  init?: StartRecord;
  bonusGamePlay?: {
    gameWin?: number;
    totalWin?: number;
    bonusWin?: number;
    multiplier?: number;
    spinsCountdown?: number;
    spinsAmount?: number;
    spinsExtra?: number;
  };
}

/** One respin. */
export interface RespinPlay {
  /** The respins that are left. */
  spinsCountdown: number;
  reels?: ReelsRecord;
  wins?: object;
  /** The reels after the bonus. */
  end?: { reels?: ReelsRecord };
  /** With the last respin only. */
  totalWin?: number;
  bonusWin?: number;
  gameWin?: number;
  bonusGameRestore?: RespinRestore;
  bonus?: { init?: StartRecord };
}

export interface RespinResponse {
  result: { gameInfo: { bonusGamePlay: RespinPlay } };
}
