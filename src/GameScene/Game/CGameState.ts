import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CNode } from "#CorvelFramework/CNode";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CGameBets } from "#GameScene/Game/CGameBets";

/** What the running game is doing: its modes, free spins and bonus games, and what it waits for. */
export class CGameState extends CGameBets {
  IsTournament(): boolean {
    return engine.JsGameUtils_GameIsTournament();
  }

  /** Hears an event of every game, also of those that open later. */
  static AddHandlerForGameEvent(eventId: number, node: CNode, handler: () => void) {
    engine.JsGameAddHandlerForGameEvent(eventId, node.handle, handler);
  }

  /** Opens the game of a reward and starts its spins; the token is JSON text. */
  static LoadGameFromFS(token: string) {
    engine.JsGameLoadGameFromFS(token);
  }

  GetGameId(): number {
    return engine.JsGame_GetGameId(this.handle);
  }

  SetGameId(gameId: number) {
    engine.JsGame_SetGameId(this.handle, gameId);
  }

  RunGameEvent(eventId: number) {
    engine.JsGameRunGameEvent(this.handle, eventId);
  }

  // Modes

  IsGameReady(): boolean {
    return engine.JsGameIsGameReady(this.handle);
  }

  GetIsFreeSpin(): boolean {
    return engine.JsGameGetIsFreeSpin(this.handle);
  }

  SetIsFreeSpin(isFreeSpin: boolean) {
    engine.JsGameSetIsFreeSpin(this.handle, isFreeSpin);
  }

  GetIsRespinGame(): boolean {
    return engine.JsGameGetIsRespinGame(this.handle);
  }

  SetIsRespinGame(isRespin: boolean) {
    engine.JsGameSetIsRespinGame(this.handle, isRespin);
  }

  /** Whether free spins, a respin or a bonus game run; with the flag, also whether one waits to be restored. */
  GetIsAnyBonusGame(checkForRestore = false): boolean {
    return engine.JsGameGetIsAnyBonusGame(this.handle, checkForRestore);
  }

  GetIsGiftGame(): boolean {
    return engine.JsGameGetIsGiftGame(this.handle);
  }

  SetIsGiftGame(isGift: boolean) {
    engine.JsGameSetIsGiftGame(this.handle, isGift);
  }

  GetIsBigWin(): boolean {
    return engine.JsGameGetIsBigWin(this.handle);
  }

  SetIsBigWin(val: boolean) {
    engine.JsGameSetIsBigWin(this.handle, val);
  }

  IsBigWinWithBangUp(): boolean {
    return engine.JsGameIsBigWinWithBangUp(this.handle);
  }

  GetIsTurboSpin(): boolean {
    return engine.JsGameGetIsTurboSpin(this.handle);
  }

  SetTurboSpin(spin: boolean, save = true) {
    engine.JsGame_SetTurboSpin(this.handle, spin, save);
  }

  EnableFastAutoSpinWithoutAnim(isEnabled = true) {
    engine.JsGameEnableFastAutoSpinWithoutAnim(this.handle, isEnabled);
  }

  IsInLiteMode(): boolean {
    return engine.JsGameIsInLiteMode(this.handle);
  }

  IsIsometricGame(): boolean {
    return engine.JsGameIsIsometricGame(this.handle);
  }

  GetIsGameInfoOpened(): boolean {
    return engine.JsGameGetIsGameInfoOpened(this.handle);
  }

  SetIsBackButtonEnable(enabled: boolean) {
    engine.JsGameSetIsBackButtonEnable(this.handle, enabled);
  }

  AddCheat(name: string, key: string): boolean {
    return engine.JsGameAddCheat(this.handle, name, key);
  }

  AddCheatWheel(name: string, key: string): boolean {
    return engine.JsGameAddCheatWheel(this.handle, name, key);
  }

  // Wins; times are in seconds

  CheckAddWinCoinsRegularSpins(): boolean {
    return engine.JsGameCheckAddWinCoinsRegularSpins(this.handle);
  }

  AddWinCoins(win: number, time: number) {
    engine.JsGameAddWinCoins(this.handle, win, time);
  }

  UpdateWinBox(time: number, startSum = 0) {
    engine.JsGameUpdateWinBox(this.handle, time, startSum);
  }

  UpdateSpinWinAndQuenzel() {
    engine.JsGameUpdateSpinWinAndQuenzel(this.handle);
  }

  /** The callback stays with the engine; no node scopes it. */
  ShowCelebrationAndResumeFlow(callback: () => void) {
    engine.JsGame_ShowCelebrationAndResumeFlow(this.handle, callback);
  }

  ChallengeManagerOperations() {
    engine.JsGame_ChallengeManagerOperations(this.handle);
  }

  get m_startWinSumm(): number {
    return engine.JsGameGetStartWinSum(this.handle);
  }

  set m_startWinSumm(value: number) {
    engine.JsGameSetStartWinSum(this.handle, value);
  }

  // What the machine waits for, and what it leaves out

  get m_afterStopFlow(): any {
    return engine.JsGameGetAfterStopFlow(this.handle);
  }

  set m_afterStopFlow(value: unknown) {
    engine.JsGameSetAfterStopFlow(this.handle, value);
  }

  /** The machine goes on once this action has ended, after its reels stand. */
  get m_waitAfterStop(): CActionSequence | null {
    return wrap(CActionSequence, engine.JsGameGetWaitAfterStop(this.handle));
  }

  set m_waitAfterStop(action: CActionSequence | null) {
    engine.JsGameSetWaitAfterStop(this.handle, handleOrNull(action));
  }

  /** The bonus popup is made once this action has ended. */
  get m_waitCreateBonusPopup(): CActionSequence | null {
    return wrap(CActionSequence, engine.JsGameGet_waitCreateBonusPopup(this.handle));
  }

  set m_waitCreateBonusPopup(action: CActionSequence | null) {
    engine.JsGameSet_waitCreateBonusPopup(this.handle, handleOrNull(action));
  }

  get m_isPausedGamePopUp(): boolean {
    return engine.JsGameGetIsPausedGamePopUp(this.handle);
  }

  set m_isPausedGamePopUp(value: boolean) {
    engine.JsGameSetIsPausedGamePopUp(this.handle, value);
  }

  get m_dontShow5ofKind(): boolean {
    return engine.JsGameGetDontShow5ofKind(this.handle);
  }

  set m_dontShow5ofKind(value: boolean) {
    engine.JsGameSetDontShow5ofKind(this.handle, value);
  }

  /** Whether a popup is shown in which the player chooses a bet. */
  get m_chooseBetShowingPopup(): boolean {
    return engine.JsGameGetChooseBetShowingPopup(this.handle);
  }

  set m_chooseBetShowingPopup(value: boolean) {
    engine.JsGameSetChooseBetShowingPopup(this.handle, value);
  }

  // Free spins

  /** Whether free spins start as loading ends. */
  get m_isFreeSpinStartEndLoad(): boolean {
    return engine.JsGameIsFreeSpinStartEndLoad(this.handle);
  }

  set m_isFreeSpinStartEndLoad(value: boolean) {
    engine.JsGameSetIsFreeSpinStartEndLoad(this.handle, value);
  }

  GetFreeSpinStartEndLoad(): boolean {
    return engine.JsGameGetFreeSpinStartEndLoad(this.handle);
  }

  GetFreeSpinId(): number {
    return engine.JsGameGetFreeSpinId(this.handle);
  }

  IsFreeSpinBonusId(_id: number): boolean {
    return engine.JsGameIsFreeSpinBonusId(this.handle, _id);
  }

  SetFreeSpinCode(freeSpinCode: string) {
    engine.JsGameSetFreeSpinCode(this.handle, freeSpinCode);
  }

  ChangeControlPanelAfterFS() {
    engine.JsGameChangeControlPanelAfterFS(this.handle);
  }

  SetReceivedGiftFreeSpins(bonusId: number | string) {
    engine.JsGame_SetReceivedGiftFreeSpins(this.handle, bonusId);
  }

  /** What the game is set up with after its free spins. */
  GetInitAfterFreeSpinsValue(): any {
    return JSON.parse(engine.JsGameGetInitAfterFreeSpinsValue(this.handle));
  }

  SetInitAfterFreeSpinsValue(value: unknown) {
    engine.JsGameSetInitAfterFreeSpinsValue(this.handle, value ? JSON.stringify(value) : null);
  }

  GetIsBonusFreeSpin(): boolean {
    return engine.JsGameGetIsBonusFreeSpin(this.handle);
  }

  SetIsBonusFreeSpin(isBonusFreeSpin: boolean): boolean {
    return engine.JsGameSetIsBonusFreeSpin(this.handle, isBonusFreeSpin);
  }

  StartBonusFreespin(): boolean {
    return engine.JsGameStartBonusFreespin(this.handle);
  }

  // Bonus games

  get m_isBonusStartEndLoad(): boolean {
    return engine.JsGameGet_m_isBonusStartEndLoad(this.handle);
  }

  set m_isBonusStartEndLoad(value: boolean) {
    engine.JsGameSet_m_isBonusStartEndLoad(this.handle, value);
  }

  GetActiveBonusId(): number {
    return engine.JsGameGetActiveBonusId(this.handle);
  }

  ChangeActiveBonus() {
    engine.JsGameChangeActiveBonus(this.handle);
  }

  GetBonusId(): number {
    return engine.JsGameGetBonusId(this.handle);
  }

  SetBonusId(_id: number) {
    engine.JsGameSetBonusId(this.handle, _id);
  }

  IsBonusId(_id: number): boolean {
    return engine.JsGameIsBonusId(this.handle, _id);
  }

  GetBonusCode(): string {
    return engine.JsGameGetBonusCode(this.handle);
  }

  SetBonusCode(bonusCode: string) {
    engine.JsGameSetBonusCode(this.handle, bonusCode);
  }

  GetBonusLastResponse(): string {
    return engine.JsGameGetBonusLastResponse(this.handle);
  }

  IsBonusLastResponseEmpty(): boolean {
    return engine.JsGameIsBonusLastResponseEmpty(this.handle);
  }

  ClearBonusLastResponse(): boolean {
    return engine.JsGameClearBonusLastResponse(this.handle);
  }

  // Level-up

  ShowLevelUpDropdown() {
    engine.JsGame_ShowLevelUpDropdown(this.handle);
  }

  PostponeLevelUpTooltips(value: boolean) {
    engine.JsGame_PostponeLevelUpTooltips(this.handle, value);
  }

  GetRewardLevel(): number {
    return engine.JsGame_GetRewardLevel(this.handle);
  }
}
