/*
 * Reads and changes the modes, wins, free spins and bonus games of a running game through calls to
 * the engine. The class declares no fields, so even the `m_` properties are calls, and a value
 * read earlier does not follow later changes. Actions cross as handles and may be null, while the
 * set-up after free spins crosses as JSON text. Most methods act on the game behind
 * `engineHandle`; the static ones and `IsTournament` pass no game handle.
 */
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CNode } from "#CorvelFramework/CNode";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CGameBets } from "#GameScene/Game/CGameBets";

/** What the running game is doing: its modes, free spins and bonus games, and what it waits for. */
export class CGameState extends CGameBets {
  /**
   * Called on a game object, but no handle is passed, so the question is the same whichever game
   * object asks it.
   */
  IsTournament(): boolean {
    return engine.JsGameUtils_GameIsTournament();
  }

  /** Hears an event of every game, also of those that open later. */
  static AddHandlerForGameEvent(eventId: number, node: CNode, handler: () => void) {
    engine.JsGameAddHandlerForGameEvent(eventId, node.engineHandle, handler);
  }

  /** Opens the game of a reward and starts its spins; the token is JSON text. */
  static LoadGameFromFS(token: string) {
    engine.JsGameLoadGameFromFS(token);
  }

  GetGameId(): number {
    return engine.JsGame_GetGameId(this.engineHandle);
  }

  SetGameId(gameId: number) {
    engine.JsGame_SetGameId(this.engineHandle, gameId);
  }

  /**
   * Raises the event for this one game, whereas `AddHandlerForGameEvent` registers by event number
   * without naming a game.
   */
  RunGameEvent(eventId: number) {
    engine.JsGameRunGameEvent(this.engineHandle, eventId);
  }

  // Modes

  IsGameReady(): boolean {
    return engine.JsGameIsGameReady(this.engineHandle);
  }

  GetIsFreeSpin(): boolean {
    return engine.JsGameGetIsFreeSpin(this.engineHandle);
  }

  SetIsFreeSpin(isFreeSpin: boolean) {
    engine.JsGameSetIsFreeSpin(this.engineHandle, isFreeSpin);
  }

  GetIsRespinGame(): boolean {
    return engine.JsGameGetIsRespinGame(this.engineHandle);
  }

  SetIsRespinGame(isRespin: boolean) {
    engine.JsGameSetIsRespinGame(this.engineHandle, isRespin);
  }

  /** Whether free spins, a respin or a bonus game run; with the flag, also whether one waits to be restored. */
  GetIsAnyBonusGame(checkForRestore = false): boolean {
    return engine.JsGameGetIsAnyBonusGame(this.engineHandle, checkForRestore);
  }

  GetIsGiftGame(): boolean {
    return engine.JsGameGetIsGiftGame(this.engineHandle);
  }

  SetIsGiftGame(isGift: boolean) {
    engine.JsGameSetIsGiftGame(this.engineHandle, isGift);
  }

  GetIsBigWin(): boolean {
    return engine.JsGameGetIsBigWin(this.engineHandle);
  }

  SetIsBigWin(val: boolean) {
    engine.JsGameSetIsBigWin(this.engineHandle, val);
  }

  IsBigWinWithBangUp(): boolean {
    return engine.JsGameIsBigWinWithBangUp(this.engineHandle);
  }

  GetIsTurboSpin(): boolean {
    return engine.JsGameGetIsTurboSpin(this.engineHandle);
  }

  /**
   * A call with one argument sends `save` as true, so a caller that wants the other case has to
   * pass false itself.
   */
  SetTurboSpin(spin: boolean, save = true) {
    engine.JsGame_SetTurboSpin(this.engineHandle, spin, save);
  }

  EnableFastAutoSpinWithoutAnim(isEnabled = true) {
    engine.JsGameEnableFastAutoSpinWithoutAnim(this.engineHandle, isEnabled);
  }

  IsInLiteMode(): boolean {
    return engine.JsGameIsInLiteMode(this.engineHandle);
  }

  IsIsometricGame(): boolean {
    return engine.JsGameIsIsometricGame(this.engineHandle);
  }

  GetIsGameInfoOpened(): boolean {
    return engine.JsGameGetIsGameInfoOpened(this.engineHandle);
  }

  SetIsBackButtonEnable(enabled: boolean) {
    engine.JsGameSetIsBackButtonEnable(this.engineHandle, enabled);
  }

  AddCheat(name: string, key: string): boolean {
    return engine.JsGameAddCheat(this.engineHandle, name, key);
  }

  AddCheatWheel(name: string, key: string): boolean {
    return engine.JsGameAddCheatWheel(this.engineHandle, name, key);
  }

  // Wins; times are in seconds

  CheckAddWinCoinsRegularSpins(): boolean {
    return engine.JsGameCheckAddWinCoinsRegularSpins(this.engineHandle);
  }

  /**
   * The win comes first and the time second: a win of 60 over 2 seconds is `AddWinCoins(60, 2)`.
   * Both are plain numbers, so the type checker does not notice a swap.
   */
  AddWinCoins(win: number, time: number) {
    engine.JsGameAddWinCoins(this.engineHandle, win, time);
  }

  /**
   * Here the time comes first, the other way round from `AddWinCoins`. `UpdateWinBox(2)` sends 2
   * seconds and a start sum of 0.
   */
  UpdateWinBox(time: number, startSum = 0) {
    engine.JsGameUpdateWinBox(this.engineHandle, time, startSum);
  }

  UpdateSpinWinAndQuenzel() {
    engine.JsGameUpdateSpinWinAndQuenzel(this.engineHandle);
  }

  /** The callback stays with the engine; no node scopes it. */
  ShowCelebrationAndResumeFlow(callback: () => void) {
    engine.JsGame_ShowCelebrationAndResumeFlow(this.engineHandle, callback);
  }

  ChallengeManagerOperations() {
    engine.JsGame_ChallengeManagerOperations(this.engineHandle);
  }

  /**
   * A compound assignment makes two engine calls, a read and then a write: if the engine gives 40,
   * `m_startWinSumm += 20` reads 40 and then sends 60.
   */
  get m_startWinSumm(): number {
    return engine.JsGameGetStartWinSum(this.engineHandle);
  }

  set m_startWinSumm(value: number) {
    engine.JsGameSetStartWinSum(this.engineHandle, value);
  }

  // What the machine waits for, and what it leaves out

  get m_afterStopFlow(): any {
    return engine.JsGameGetAfterStopFlow(this.engineHandle);
  }

  set m_afterStopFlow(value: unknown) {
    // The value is handed over as it is, with neither JSON nor `handleOrNull`. A wrapper such as a
    // `CActionSequence` would not be turned into its handle here, unlike in `m_waitAfterStop`.
    engine.JsGameSetAfterStopFlow(this.engineHandle, value);
  }

  /** The machine goes on once this action has ended, after its reels stand. */
  get m_waitAfterStop(): CActionSequence | null {
    return wrap(CActionSequence, engine.JsGameGetWaitAfterStop(this.engineHandle));
  }

  /**
   * Nothing here joins the new action to one that was set before. Code that may not be the first
   * to set a wait should read the property and combine the two itself.
   */
  set m_waitAfterStop(action: CActionSequence | null) {
    engine.JsGameSetWaitAfterStop(this.engineHandle, handleOrNull(action));
  }

  /** The bonus popup is made once this action has ended. */
  get m_waitCreateBonusPopup(): CActionSequence | null {
    return wrap(CActionSequence, engine.JsGameGet_waitCreateBonusPopup(this.engineHandle));
  }

  /**
   * Takes null as well as an action, and like `m_waitAfterStop` it does not combine a new action
   * with an earlier one.
   */
  set m_waitCreateBonusPopup(action: CActionSequence | null) {
    engine.JsGameSet_waitCreateBonusPopup(this.engineHandle, handleOrNull(action));
  }

  get m_isPausedGamePopUp(): boolean {
    return engine.JsGameGetIsPausedGamePopUp(this.engineHandle);
  }

  set m_isPausedGamePopUp(value: boolean) {
    engine.JsGameSetIsPausedGamePopUp(this.engineHandle, value);
  }

  get m_dontShow5ofKind(): boolean {
    return engine.JsGameGetDontShow5ofKind(this.engineHandle);
  }

  set m_dontShow5ofKind(value: boolean) {
    engine.JsGameSetDontShow5ofKind(this.engineHandle, value);
  }

  /** Whether a popup is shown in which the player chooses a bet. */
  get m_chooseBetShowingPopup(): boolean {
    return engine.JsGameGetChooseBetShowingPopup(this.engineHandle);
  }

  set m_chooseBetShowingPopup(value: boolean) {
    engine.JsGameSetChooseBetShowingPopup(this.engineHandle, value);
  }

  // Free spins

  /** Whether free spins start as loading ends. */
  get m_isFreeSpinStartEndLoad(): boolean {
    return engine.JsGameIsFreeSpinStartEndLoad(this.engineHandle);
  }

  set m_isFreeSpinStartEndLoad(value: boolean) {
    engine.JsGameSetIsFreeSpinStartEndLoad(this.engineHandle, value);
  }

  /**
   * Asks another engine function than the getter of `m_isFreeSpinStartEndLoad` does, so do not
   * swap one for the other on the strength of their names.
   */
  GetFreeSpinStartEndLoad(): boolean {
    return engine.JsGameGetFreeSpinStartEndLoad(this.engineHandle);
  }

  GetFreeSpinId(): number {
    return engine.JsGameGetFreeSpinId(this.engineHandle);
  }

  IsFreeSpinBonusId(_id: number): boolean {
    return engine.JsGameIsFreeSpinBonusId(this.engineHandle, _id);
  }

  SetFreeSpinCode(freeSpinCode: string) {
    engine.JsGameSetFreeSpinCode(this.engineHandle, freeSpinCode);
  }

  ChangeControlPanelAfterFS() {
    engine.JsGameChangeControlPanelAfterFS(this.engineHandle);
  }

  /**
   * The id is not converted: 7 and "7" reach the engine as a number and as a string.
   */
  SetReceivedGiftFreeSpins(bonusId: number | string) {
    engine.JsGame_SetReceivedGiftFreeSpins(this.engineHandle, bonusId);
  }

  /** What the game is set up with after its free spins. */
  GetInitAfterFreeSpinsValue(): any {
    // Each call parses the text into a new object. Changing that object changes nothing in the
    // engine until it is passed to `SetInitAfterFreeSpinsValue`. `JSON.parse` throws if the text
    // is not valid JSON.
    return JSON.parse(engine.JsGameGetInitAfterFreeSpinsValue(this.engineHandle));
  }

  SetInitAfterFreeSpinsValue(value: unknown) {
    // The test is for truthiness, so 0 and false are sent as null, just as null and undefined are,
    // while an empty object is sent as the text {}. Without the test, null would become the text
    // "null", and undefined would stay undefined, because `JSON.stringify` makes no text of it.
    engine.JsGameSetInitAfterFreeSpinsValue(this.engineHandle, value ? JSON.stringify(value) : null);
  }

  GetIsBonusFreeSpin(): boolean {
    return engine.JsGameGetIsBonusFreeSpin(this.engineHandle);
  }

  /**
   * Hands back a boolean from the engine, unlike `SetIsFreeSpin`, which returns nothing.
   */
  SetIsBonusFreeSpin(isBonusFreeSpin: boolean): boolean {
    return engine.JsGameSetIsBonusFreeSpin(this.engineHandle, isBonusFreeSpin);
  }

  StartBonusFreespin(): boolean {
    return engine.JsGameStartBonusFreespin(this.engineHandle);
  }

  // Bonus games

  get m_isBonusStartEndLoad(): boolean {
    return engine.JsGameGet_m_isBonusStartEndLoad(this.engineHandle);
  }

  set m_isBonusStartEndLoad(value: boolean) {
    engine.JsGameSet_m_isBonusStartEndLoad(this.engineHandle, value);
  }

  GetActiveBonusId(): number {
    return engine.JsGameGetActiveBonusId(this.engineHandle);
  }

  /**
   * No id is passed, so the choice of the bonus is left to the engine; `GetActiveBonusId` tells
   * which one is active.
   */
  ChangeActiveBonus() {
    engine.JsGameChangeActiveBonus(this.engineHandle);
  }

  /**
   * A separate engine call from `GetActiveBonusId`. `SetBonusId` is the setter that goes with this
   * one, so code that sets an id should read it back here.
   */
  GetBonusId(): number {
    return engine.JsGameGetBonusId(this.engineHandle);
  }

  SetBonusId(_id: number) {
    engine.JsGameSetBonusId(this.engineHandle, _id);
  }

  IsBonusId(_id: number): boolean {
    return engine.JsGameIsBonusId(this.engineHandle, _id);
  }

  GetBonusCode(): string {
    return engine.JsGameGetBonusCode(this.engineHandle);
  }

  SetBonusCode(bonusCode: string) {
    engine.JsGameSetBonusCode(this.engineHandle, bonusCode);
  }

  /**
   * Gives the response as text and does not parse it, unlike `GetInitAfterFreeSpinsValue`;
   * `IsBonusLastResponseEmpty` tells beforehand whether there is one.
   */
  GetBonusLastResponse(): string {
    return engine.JsGameGetBonusLastResponse(this.engineHandle);
  }

  IsBonusLastResponseEmpty(): boolean {
    return engine.JsGameIsBonusLastResponseEmpty(this.engineHandle);
  }

  ClearBonusLastResponse(): boolean {
    return engine.JsGameClearBonusLastResponse(this.engineHandle);
  }

  // Level-up

  ShowLevelUpDropdown() {
    engine.JsGame_ShowLevelUpDropdown(this.engineHandle);
  }

  /**
   * The same method postpones and lifts the delay. Nothing here passes false later, so the caller
   * that passed true has to see to it.
   */
  PostponeLevelUpTooltips(value: boolean) {
    engine.JsGame_PostponeLevelUpTooltips(this.engineHandle, value);
  }

  GetRewardLevel(): number {
    return engine.JsGame_GetRewardLevel(this.engineHandle);
  }
}
