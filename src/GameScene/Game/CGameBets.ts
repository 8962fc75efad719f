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
    return engine.JsGameGetBet(this.handle);
  }

  GetBetIndex(): number {
    return engine.JsGameGetBetIndex(this.handle);
  }

  GetTotalBet(): number {
    return engine.JsGameGetTotalBet(this.handle);
  }

  GetTotalBetsList(): number[] {
    return engine.JsGameGetTotalBetsList(this.handle);
  }

  GetIsBetEligable(bet: number): boolean {
    return engine.JsGameGetIsBetEligable(this.handle, bet);
  }

  SetMinimalEligableBet(bet: number) {
    engine.JsGameSetMinimalEligableBet(this.handle, bet);
  }

  IsChangeDeeplinkBet(): boolean {
    return engine.JsGameIsChangeDeeplinkBet(this.handle);
  }

  SetBet(value: number) {
    engine.JsGameSetBet(this.handle, value, false);
  }

  SetBetRestoring(value: number) {
    engine.JsGameSetBet(this.handle, value, true);
  }

  SetCustomBetRestoring(bet: number) {
    engine.JsGameSetCustomBet(this.handle, bet, true);
  }

  InitBets(bets: unknown) {
    engine.JsGameInitBets(this.handle, JSON.stringify(bets));
  }

  GetBetRestore(): number {
    return engine.JsGameGetBetRestore(this.handle);
  }

  SetBetRestore(value: number) {
    engine.JsGameSetBetRestore(this.handle, value);
  }

  BetRestore() {
    engine.JsGame_BetRestore(this.handle);
  }

  // Lines

  GetNumLines(): number {
    return engine.JsGameGetNumLines(this.handle);
  }

  SetNumLines(num: number) {
    engine.JsGameSetNumLines(this.handle, num);
  }

  GetNumLinesRestore(): number {
    return engine.JsGameGetNumLinesRestore(this.handle);
  }

  SetNumLinesRestore(num: number) {
    engine.JsGameSetNumLinesRestore(this.handle, num);
  }

  GetBonusLines(): number {
    return engine.JsGameGetBonusLines(this.handle);
  }

  SetBonusLines(num: number) {
    engine.JsGameSetBonusLines(this.handle, num);
  }

  // Changes

  SetOnChangeBetHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnChangeBetHandler(this.handle, node.handle, callback);
  }

  static SetOnChangeBetLowHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnChangeBetLowHandler(node.handle, callback);
  }

  static SetOnChangeBetHighHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnChangeBetHighHandler(node.handle, callback);
  }

  static SetOnWagerChangedHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnWagerChangedHandler(node.handle, callback);
  }

  static SetOnBetSetChangedHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnBetSetChangedHandler(node.handle, callback);
  }
}
