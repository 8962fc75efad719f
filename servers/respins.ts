// A respin bonus of the game server. Amounts are in coins.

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
  /** In a bonus that follows respins, the wins that are named here replace those of the respins. */
  bonusGamePlay?: {
    gameWin?: number;
    totalWin?: number;
    bonusWin?: number;
    multiplier?: number;
    spinsCountdown?: number;
    /** How many free spins there are in all; of respins, how many are left. */
    spinsAmount?: number;
    spinsExtra?: number;
  };
}

/** The result of one respin. */
export interface RespinPlay {
  /** How many respins are left. Without this number, the player is told that the connection is lost. */
  spinsCountdown: number;
  reels?: ReelsRecord;
  /** The same as for a spin. If missing, this respin has won nothing. */
  wins?: object;
  /** The reels after the bonus. */
  end?: { reels?: ReelsRecord };
  /** The wins come only with the last respin. Then `totalWin` is added to the balance, or nothing if it is missing. */
  totalWin?: number;
  bonusWin?: number;
  gameWin?: number;
  /** The bonus that follows, such as free spins that the respins have interrupted. */
  bonusGameRestore?: RespinRestore;
  /** Its reels come after the last respin, unless there is a `bonusGameRestore`. */
  bonus?: { init?: StartRecord };
}

export interface RespinResponse {
  result: { gameInfo: { bonusGamePlay: RespinPlay } };
}
