// The game server's records of a respin bonus. Amounts are in coins.

/** The symbols of the reels. The game reads the whole record, the bonus only these fields. */
export interface ReelsRecord {
  /** The symbols that run by on the reels. */
  currentSequences?: unknown;
  /** The index of the sequence in use. */
  symbolsSequence?: number;
}

interface StartRecord {
  /** How many respins the bonus starts with. */
  spinsAmount?: number;
  reels?: ReelsRecord;
}

/** The result of a spin that has won a respin bonus. */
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

/** The result of one respin. */
export interface RespinPlay {
  /** How many respins are left. */
  spinsCountdown: number;
  reels?: ReelsRecord;
  wins?: object;
  /** The reels after the bonus. */
  end?: { reels?: ReelsRecord };
  /** `totalWin`, `bonusWin` and `gameWin` come only with the last respin. */
  totalWin?: number;
  bonusWin?: number;
  gameWin?: number;
  bonusGameRestore?: RespinRestore;
  bonus?: { init?: StartRecord };
}

export interface RespinResponse {
  result: { gameInfo: { bonusGamePlay: RespinPlay } };
}
