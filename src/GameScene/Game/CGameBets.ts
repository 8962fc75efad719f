/*
 * Passes questions and changes about bets and lines on to the engine, which holds the values;
 * nothing is kept here. Instance methods send the game's handle along, while the static ones send
 * none and so work without a game object. The restore values have getters and setters of their own
 * beside the current ones, and BetRestore is called without a value. CGameOperations declares the
 * same operations itself, so a change here doesn't reach them there.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { CGameParts } from "#GameScene/Game/CGameParts";

/** The bets and lines of the running game. A bet is the amount per line. */
export class CGameBets extends CGameParts {
  /** The current bet, also without a game object. */
  static GetBetStatic(): number {
    return engine.JsGameGetBetStatic();
  }

  GetBet(): number {
    return engine.JsGameGetBet(this.engineHandle);
  }

  GetBetIndex(): number {
    return engine.JsGameGetBetIndex(this.engineHandle);
  }

  GetTotalBet(): number {
    return engine.JsGameGetTotalBet(this.engineHandle);
  }

  GetTotalBetsList(): number[] {
    return engine.JsGameGetTotalBetsList(this.engineHandle);
  }

  GetIsBetEligable(bet: number): boolean {
    return engine.JsGameGetIsBetEligable(this.engineHandle, bet);
  }

  SetMinimalEligableBet(bet: number) {
    engine.JsGameSetMinimalEligableBet(this.engineHandle, bet);
  }

  IsChangeDeeplinkBet(): boolean {
    return engine.JsGameIsChangeDeeplinkBet(this.engineHandle);
  }

  SetBet(value: number) {
    engine.JsGameSetBet(this.engineHandle, value, false);
  }

  /**
   * Calls the same engine function as SetBet but with true as the last argument: for 500, SetBet
   * sends (500, false) and this sends (500, true).
   */
  SetBetRestoring(value: number) {
    engine.JsGameSetBet(this.engineHandle, value, true);
  }

  SetCustomBetRestoring(bet: number) {
    engine.JsGameSetCustomBet(this.engineHandle, bet, true);
  }

  /**
   * The engine takes the bets as JSON text, so later changes to the object that was passed don't
   * reach it.
   */
  InitBets(bets: unknown) {
    engine.JsGameInitBets(this.engineHandle, JSON.stringify(bets));
  }

  GetBetRestore(): number {
    return engine.JsGameGetBetRestore(this.engineHandle);
  }

  SetBetRestore(value: number) {
    engine.JsGameSetBetRestore(this.engineHandle, value);
  }

  BetRestore() {
    engine.JsGame_BetRestore(this.engineHandle);
  }

  // Lines

  GetNumLines(): number {
    return engine.JsGameGetNumLines(this.engineHandle);
  }

  SetNumLines(num: number) {
    engine.JsGameSetNumLines(this.engineHandle, num);
  }

  GetNumLinesRestore(): number {
    return engine.JsGameGetNumLinesRestore(this.engineHandle);
  }

  SetNumLinesRestore(num: number) {
    engine.JsGameSetNumLinesRestore(this.engineHandle, num);
  }

  GetBonusLines(): number {
    return engine.JsGameGetBonusLines(this.engineHandle);
  }

  SetBonusLines(num: number) {
    engine.JsGameSetBonusLines(this.engineHandle, num);
  }

  // Changes

  SetOnChangeBetHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnChangeBetHandler(this.engineHandle, node.engineHandle, callback);
  }

  /**
   * Takes no game handle, unlike SetOnChangeBetHandler, so it can be set before a game object
   * exists.
   */
  static SetOnChangeBetLowHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnChangeBetLowHandler(node.engineHandle, callback);
  }

  static SetOnChangeBetHighHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnChangeBetHighHandler(node.engineHandle, callback);
  }

  static SetOnWagerChangedHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnWagerChangedHandler(node.engineHandle, callback);
  }

  static SetOnBetSetChangedHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnBetSetChangedHandler(node.engineHandle, callback);
  }
}
