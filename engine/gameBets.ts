import type { Handle } from "./values";

/** The bets and lines of the running game. A bet is the amount per line. */
export interface GameBetOperations {
  JsGameGetBet(game: Handle): number;
  /** The place of the bet in the player's ladder of bets, or -1 if it isn't there. */
  JsGameGetBetIndex(game: Handle): number;
  /** The bet of all lines together. */
  JsGameGetTotalBet(game: Handle): number;
  JsGameGetTotalBetsList(game: Handle): number[];
  JsGameGetIsBetEligable(game: Handle, bet: number): boolean;
  JsGameSetMinimalEligableBet(game: Handle, bet: number): void;
  /** Whether a deep link has chosen the bet. */
  JsGameIsChangeDeeplinkBet(game: Handle): boolean;
  JsGameSetBet(game: Handle, value: number, isRestoring: boolean): void;
  /** Sets a bet that need not be on the ladder. */
  JsGameSetCustomBet(game: Handle, bet: number, isRestoring: boolean): void;
  /** Takes a new ladder of bets, as JSON text. */
  JsGameInitBets(game: Handle, bets: string): void;
  /** The current bet, also without a game. */
  JsGameGetBetStatic(): number;

  // The bet and the lines to which the base game returns after free spins or a bonus

  JsGameGetBetRestore(game: Handle): number;
  JsGameSetBetRestore(game: Handle, value: number): void;
  JsGame_BetRestore(game: Handle): void;
  JsGameGetNumLinesRestore(game: Handle): number;
  JsGameSetNumLinesRestore(game: Handle, num: number): void;

  JsGameGetNumLines(game: Handle): number;
  JsGameSetNumLines(game: Handle, num: number): void;
  /** Lines that are paid for on top of the shown ones. */
  JsGameGetBonusLines(game: Handle): number;
  JsGameSetBonusLines(game: Handle, num: number): void;

  JsGameSetOnChangeBetHandler(game: Handle, listener: Handle, callback: () => void): void;
  JsGameSetOnChangeBetLowHandler(listener: Handle, callback: () => void): void;
  JsGameSetOnChangeBetHighHandler(listener: Handle, callback: () => void): void;
  /** Calls back when the bet or the number of lines has changed. */
  JsGameSetOnWagerChangedHandler(listener: Handle, callback: () => void): void;
  JsGameSetOnBetSetChangedHandler(listener: Handle, callback: () => void): void;
}
