/*
 * Turns calls on the running game into engine calls that carry this object's handle, and wraps the
 * handles that come back. State such as bets, modes and wins is in the engine; this side keeps
 * wrappers of the main parts, the parsed configuration and the last spin answer. Much structured
 * data crosses as JSON text, so a parsed value is a copy that has to be assigned back to reach the
 * engine. Several methods that change the reels also call ResetWheels on the spin data, and
 * ResetSpinResponseJson has to run for each new answer.
 */
import { CLoader } from "#CLoader";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { CSpritePhotoshop } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf, handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { engine, type Handle, type Vector } from "#engine";
import { CControlPanel } from "#GameScene/Game/ControlPanel/CControlPanel";
import { CSpin } from "#GameScene/Game/CSpin";
import { CLinesManager } from "#GameScene/Game/LinesManager/CLinesManager";
import type { CRollsManager } from "#GameScene/Game/RollsManager/CRollsManager";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/**
 * For handles that are taken to be there: it has no null case, unlike wrap, which the nullable
 * getters below use. Each call makes another wrapper, so compare two results by engineHandle and
 * not by identity.
 */
const sprite = (handle: Handle) => new CSprite(new CProxy(handle));

/**
 * What the engine does for the running game, by topic. The wrappers of its main parts, such as the skin, are made once.
 */
export class CGameOperations extends CSprite {
  /**
   * Read in two places: GetSpin passes it on once, when it makes the spin, and the
   * m_spinResponseJson getter looks at it on each read. A change after the first GetSpin therefore
   * reaches the getter but not the spin.
   */
  m_spinDataOptimizEnabled = true;
  /**
   * The parsed answer to the current spin, or null when the next read has to fetch it from the
   * engine. It is used by the getter only while m_spinDataOptimizEnabled is true.
   */
  m_savedSpinResponseJson: any = null;
  /**
   * Null until the first GetSpin; read it through that method or m_spin.
   */
  m_spin_internal: CSpin | null = null;
  m_skin: CSpritePhotoshop | null = null;
  /**
   * Filled by the first GetConfigFile and not cleared in this class, so a configuration that
   * changes in the engine later isn't seen.
   */
  m_configFile: any = null;
  m_linesManager: CLinesManager | null = null;
  /**
   * Not fetched from the engine as the other parts are: it stays null until code outside this
   * class sets it.
   */
  m_rollsManager: CRollsManager | null = null;
  m_controlPanel: CControlPanel | null = null;

  /**
   * Makes the wrapper on the first call and returns the same one afterwards. Other methods here
   * rely on this to reach the spin data, so they may be the ones that create the spin.
   */
  GetSpin(): CSpin {
    if (!this.m_spin_internal) {
      this.m_spin_internal = new CSpin(new CProxy(engine.JsGameGetSpin(this.engineHandle)));
      // Done only at creation, so a derived class that wants another setting has to change the
      // flag before anything asks for the spin.
      this.m_spin_internal.SetSpinDataOptimizEnabled(this.m_spinDataOptimizEnabled);
    }
    return this.m_spin_internal;
  }

  get m_spin(): CSpin {
    return this.GetSpin();
  }

  /**
   * The engine is asked for the skin's handle once; later calls return the kept wrapper without
   * asking again.
   */
  GetSkin(): CSpritePhotoshop {
    this.m_skin ??= new CSpritePhotoshop(new CProxy(engine.JsGameGetSkin(this.engineHandle)));
    return this.m_skin;
  }

  /** The game's configuration. */
  GetConfigFile(): any {
    // Text that can't be parsed throws before the field is set, so the next call tries again.
    // After a success, callers share one object, and a change that one of them makes is seen by
    // the others.
    if (!this.m_configFile) {
      const text = engine.JsGameGetConfigFile(this.engineHandle);
      engine.LOG(`GetConfigFile:\n${text}`);
      this.m_configFile = JSON.parse(text);
    }
    return this.m_configFile;
  }

  /**
   * Wrapped on each read and not kept, so the result follows the engine, including when it has
   * become null.
   */
  get m_loader(): CLoader | null {
    return wrap(CLoader, engine.JsGameGetLoader(this.engineHandle));
  }

  // Pay lines, panel and reels

  GetLinesManager(): CLinesManager {
    // Passes false as the second argument, which InitLinesManager leaves out: here the engine's
    // existing manager is wrapped, there a new one is set up.
    this.m_linesManager ??= new CLinesManager(new CProxy(engine.JsGameGetLinesManager(this.engineHandle)), false);
    return this.m_linesManager;
  }

  /**
   * Replaces the kept wrapper even if there is one, so a manager that a caller got from
   * GetLinesManager earlier is no longer the one returned.
   */
  InitLinesManager() {
    this.m_linesManager = new CLinesManager(new CProxy(engine.JsGameInitLinesManager(this.engineHandle)));
  }

  /** Changes only the engine's manager: `GetLinesManager` still returns the one that it returned before. */
  SetLinesManager(linesManager: CLinesManager): boolean {
    return engine.JsGameSetLinesManager(this.engineHandle, handleOf(linesManager));
  }

  GetControlPanel(): CControlPanel | null {
    // A null answer isn't final: as the field is still null, the next call asks the engine again,
    // and the first panel found is kept.
    this.m_controlPanel ??= wrap(CControlPanel, engine.JsGameGetControlPanel(this.engineHandle));
    return this.m_controlPanel;
  }

  /** The manager that this game has made for the engine; null before that. */
  GetRollsManager(): CRollsManager | null {
    return this.m_rollsManager;
  }

  // What the server sent

  /** The whole answer to the current spin. */
  get m_spinResponseJson(): any {
    // With the flag off, each read parses a new copy, and changes made to it are lost. With the
    // flag on, reads return one shared object until ResetSpinResponseJson; changes to it are seen
    // by later readers here, but reach the engine only through the setter.
    if (!this.m_spinDataOptimizEnabled) return JSON.parse(engine.JsGameGetSpinResponseJson(this.engineHandle));
    this.m_savedSpinResponseJson ??= JSON.parse(engine.JsGameGetSpinResponseJson(this.engineHandle));
    return this.m_savedSpinResponseJson;
  }

  /**
   * Keeps the object itself and sends the engine its JSON text. If the caller changes the object
   * afterwards, the kept answer changes with it while the engine's text doesn't, so assign again
   * after a change.
   */
  set m_spinResponseJson(value: unknown) {
    this.m_savedSpinResponseJson = value;
    engine.JsGameSetSpinResponseJson(this.engineHandle, JSON.stringify(value));
  }

  /** Drops what was kept of the last answer. The engine calls this as soon as a new answer is there. */
  ResetSpinResponseJson() {
    // Without this, the getter would go on returning the previous spin's answer, since it fetches
    // a new one only when the field is null.
    this.m_savedSpinResponseJson = null;
    this.GetSpin().GetSpinData().ResetWheels();
  }

  /** The game information of the current spin, parsed anew on every read. */
  get m_gameInfo(): any {
    return JSON.parse(engine.JsGameGetSpinGameInfo(this.engineHandle));
  }

  /**
   * To change one entry, read the whole, change it and assign it back; writing to an entry of
   * m_gameInfo directly changes only a temporary copy.
   */
  set m_gameInfo(value: unknown) {
    engine.JsGameSetSpinGameInfo(this.engineHandle, JSON.stringify(value));
  }

  // Bets; a bet is the amount per line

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
    // The last argument tells the engine that this is no restoring; SetBetRestoring makes the same
    // call with true.
    engine.JsGameSetBet(this.engineHandle, value, false);
  }

  SetBetRestoring(value: number) {
    engine.JsGameSetBet(this.engineHandle, value, true);
  }

  /**
   * Always sends true for restoring, and this class has no variant that sends false.
   */
  SetCustomBetRestoring(bet: number) {
    engine.JsGameSetCustomBet(this.engineHandle, bet, true);
  }

  InitBets(bets: unknown) {
    // Sent as JSON text, so the engine doesn't see later changes to the object.
    engine.JsGameInitBets(this.engineHandle, JSON.stringify(bets));
  }

  GetBetRestore(): number {
    return engine.JsGameGetBetRestore(this.engineHandle);
  }

  /**
   * Gives the engine the value to go back to and is separate from SetBet; BetRestore itself takes
   * no value.
   */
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
    // The node goes along as the listener for the callback, and the handler belongs to this game.
    // The four static methods below send no game handle and so aren't tied to one game object.
    engine.JsGameSetOnChangeBetHandler(this.engineHandle, handleOf(node), callback);
  }

  static SetOnChangeBetLowHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnChangeBetLowHandler(handleOf(node), callback);
  }

  static SetOnChangeBetHighHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnChangeBetHighHandler(handleOf(node), callback);
  }

  static SetOnWagerChangedHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnWagerChangedHandler(handleOf(node), callback);
  }

  static SetOnBetSetChangedHandler(node: CNode, callback: () => void) {
    engine.JsGameSetOnBetSetChangedHandler(handleOf(node), callback);
  }

  // The game

  IsTournament(): boolean {
    // The call carries no handle, so the answer doesn't depend on the object on which it is asked.
    return engine.JsGameUtils_GameIsTournament();
  }

  /** Adds a handler for an event of every game, also of those that open later. */
  static AddHandlerForGameEvent(eventId: number, node: CNode, handler: () => void) {
    engine.JsGameAddHandlerForGameEvent(eventId, handleOf(node), handler);
  }

  /** Opens the machine for which a reward gives free spins, and starts them; the token is JSON text. */
  static LoadGameFromFS(token: string) {
    engine.JsGameLoadGameFromFS(token);
  }

  GetGameId(): number {
    return engine.JsGame_GetGameId(this.engineHandle);
  }

  SetGameId(gameId: number) {
    engine.JsGame_SetGameId(this.engineHandle, gameId);
  }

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

  /** Hands the machine over to respins, or back to the base game, whose symbols the engine then restores. */
  SetIsRespinGame(isRespin: boolean) {
    engine.JsGameSetIsRespinGame(this.engineHandle, isRespin);
    // Comes after the engine call because that may put other symbols on the reels; what the spin
    // data holds about them has to be reset once the change is made.
    this.GetSpin().GetSpinData().ResetWheels();
  }

  /** Whether free spins, a respin or a bonus game run or, with `checkForRestore`, wait to be restored. */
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
   * Without a second argument the engine is told to save the choice; pass false for a change that
   * shouldn't be saved.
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

  AddWinCoins(win: number, time: number) {
    engine.JsGameAddWinCoins(this.engineHandle, win, time);
  }

  /**
   * With the default of 0 the box is given 0 as its starting sum; pass the amount already shown to
   * start from there.
   */
  UpdateWinBox(time: number, startSum = 0) {
    engine.JsGameUpdateWinBox(this.engineHandle, time, startSum);
  }

  UpdateSpinWinAndQuenzel() {
    engine.JsGameUpdateSpinWinAndQuenzel(this.engineHandle);
  }

  /** The callback has no listener: it may be called after the game has been deleted. */
  ShowCelebrationAndResumeFlow(callback: () => void) {
    engine.JsGame_ShowCelebrationAndResumeFlow(this.engineHandle, callback);
  }

  ChallengeManagerOperations() {
    engine.JsGame_ChallengeManagerOperations(this.engineHandle);
  }

  get m_startWinSumm(): number {
    return engine.JsGameGetStartWinSum(this.engineHandle);
  }

  /**
   * Stored in the engine and not here, so a write is seen by the next read on any wrapper of the
   * same game.
   */
  set m_startWinSumm(value: number) {
    engine.JsGameSetStartWinSum(this.engineHandle, value);
  }

  // What the machine waits for, and what it leaves out

  get m_afterStopFlow(): any {
    return engine.JsGameGetAfterStopFlow(this.engineHandle);
  }

  /**
   * Handed over as it is, without JSON text, unlike m_spinResponseJson and m_gameInfo; the engine
   * receives the very value.
   */
  set m_afterStopFlow(value: unknown) {
    engine.JsGameSetAfterStopFlow(this.engineHandle, value);
  }

  /** When the reels have stopped, the machine waits for the end of this action. */
  get m_waitAfterStop(): CActionSequence | null {
    return wrap(CActionSequence, engine.JsGameGetWaitAfterStop(this.engineHandle));
  }

  /**
   * Null is allowed and means that there is no action, hence handleOrNull; handleOf is used where
   * an object is required.
   */
  set m_waitAfterStop(action: CActionSequence | null) {
    engine.JsGameSetWaitAfterStop(this.engineHandle, handleOrNull(action));
  }

  /** The bonus popup is made once this action has ended. */
  get m_waitCreateBonusPopup(): CActionSequence | null {
    return wrap(CActionSequence, engine.JsGameGet_waitCreateBonusPopup(this.engineHandle));
  }

  set m_waitCreateBonusPopup(action: CActionSequence | null) {
    engine.JsGameSet_waitCreateBonusPopup(this.engineHandle, handleOrNull(action));
  }

  get m_isPausedGamePopUp(): boolean {
    return engine.JsGameGetIsPausedGamePopUp(this.engineHandle);
  }

  set m_isPausedGamePopUp(value: boolean) {
    engine.JsGameSetIsPausedGamePopUp(this.engineHandle, value);
  }

  /**
   * Can be set and taken back. DontShow5OfAKind goes through another engine function and takes no
   * argument, so it offers no way to say false.
   */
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
   * Asks another engine function than the m_isFreeSpinStartEndLoad getter does, so the two aren't
   * interchangeable here.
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
   * A number and a string both go to the engine unchanged; nothing is converted here.
   */
  SetReceivedGiftFreeSpins(bonusId: number | string) {
    engine.JsGame_SetReceivedGiftFreeSpins(this.engineHandle, bonusId);
  }

  /** Data for the game's set-up after its free spins. */
  GetInitAfterFreeSpinsValue(): any {
    // JSON.parse turns null into null, so a value that was cleared with null can be read without
    // an exception.
    return JSON.parse(engine.JsGameGetInitAfterFreeSpinsValue(this.engineHandle));
  }

  SetInitAfterFreeSpinsValue(value: unknown) {
    // Each falsy value is sent as null and not as text: 0, false and an empty string clear the
    // data just as null does. An empty object is truthy and is sent as {}.
    engine.JsGameSetInitAfterFreeSpinsValue(this.engineHandle, value ? JSON.stringify(value) : null);
  }

  GetIsBonusFreeSpin(): boolean {
    return engine.JsGameGetIsBonusFreeSpin(this.engineHandle);
  }

  /**
   * Returns what the engine answers, unlike most setters here, which return nothing.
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

  ChangeActiveBonus() {
    engine.JsGameChangeActiveBonus(this.engineHandle);
  }

  GetBonusId(): number {
    return engine.JsGameGetBonusId(this.engineHandle);
  }

  SetBonusId(_id: number) {
    engine.JsGameSetBonusId(this.engineHandle, _id);
  }

  IsBonusId(_id: number): boolean {
    return engine.JsGameIsBonusId(this.engineHandle, _id);
  }

  /**
   * The token that the server gave the bonus: a result with the bonusToken "chests" makes this
   * return "chests" while that bonus game runs.
   */
  GetBonusCode(): string {
    return engine.JsGameGetBonusCode(this.engineHandle);
  }

  SetBonusCode(bonusCode: string) {
    engine.JsGameSetBonusCode(this.engineHandle, bonusCode);
  }

  /**
   * Returned as text and not parsed. Ask IsBonusLastResponseEmpty before parsing, because
   * JSON.parse throws on an empty string.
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

  PostponeLevelUpTooltips(value: boolean) {
    engine.JsGame_PostponeLevelUpTooltips(this.engineHandle, value);
  }

  GetRewardLevel(): number {
    return engine.JsGame_GetRewardLevel(this.engineHandle);
  }

  // Reels

  NumRolls(): number {
    return engine.JsGameNumRolls(this.engineHandle);
  }

  NumElementsInRoll(rollIndex: number): number {
    return engine.JsGameNumElementsInRoll(this.engineHandle, rollIndex);
  }

  InitRolls() {
    engine.JsGameInitRolls(this.engineHandle);
  }

  ResizeRollsManager() {
    engine.JsGameResizeRollsManager(this.engineHandle);
    // After the resize and not before it, so that the spin data is reset when the reels already
    // have their new size.
    this.GetSpin().GetSpinData().ResetWheels();
  }

  /** What the reels show after `ResizeRollsManager`, in the form in which the server describes reels. */
  GetResizeRollsValue(): any {
    return JSON.parse(engine.JsGameGetResizeRollsValue(this.engineHandle));
  }

  /**
   * Takes a plain value and turns it into JSON text; GetResizeRollsValue parses the engine's text
   * again and so returns a copy.
   */
  SetResizeRollsValue(val: unknown) {
    engine.JsGameSetResizeRollsValue(this.engineHandle, JSON.stringify(val));
  }

  StopAllRolls() {
    engine.JsGameStopAllRolls(this.engineHandle);
  }

  // Symbols

  static GetSizeElement(indexRoll = -1): number {
    return engine.JsGameGetSizeElement(indexRoll);
  }

  SetDefaultSizeElement(size: number) {
    engine.JsGameSetDefaultSizeElement(this.engineHandle, size);
  }

  GetTypeElement(idd: number): string {
    return engine.JsGameGetTypeElement(this.engineHandle, idd);
  }

  /** The template of a kind of symbol: the object that the game has made for it. */
  GetElement(index: number): CGameElement | null {
    return engine.JsGameGetElement(this.engineHandle, index) as CGameElement | null;
  }

  /**
   * The cast is enough here, as in GetElement: the engine returns the element object itself and
   * not a handle, so nothing is wrapped. The result can be null.
   */
  GetElementCopyWithoutSequence(index = 0, id = -1, needActive = false): CGameElement | null {
    return engine.JsGameGetElementCopyWithoutSequence(this.engineHandle, index, id, needActive) as CGameElement | null;
  }

  GetRandomElementId(indexRol: number): number {
    return engine.JsGameGetRandomElementId(this.engineHandle, indexRol);
  }

  AddAlternativeElements(dataPath: string) {
    engine.JsGame_AddAlternativeElements(this.engineHandle, dataPath);
  }

  RemoveAlternativeElements() {
    engine.JsGame_RemoveAlternativeElements(this.engineHandle);
  }

  // Results

  /** Reads the result of one reel. */
  ParseReel(reel: unknown, index: number) {
    // The reset comes before the parsing here, so nothing kept from the earlier result is left
    // when the engine reads the new reel. The reel itself goes over as JSON text along with its
    // index.
    this.GetSpin().GetSpinData().ResetWheels();
    engine.JsGameParseReel(this.engineHandle, JSON.stringify(reel), index);
  }

  /** Puts the symbols of the parsed result on the reels, which stop a little later. */
  PrepareElements() {
    engine.JsGame_PrepareElements(this.engineHandle);
  }

  StartElementsTransformation() {
    engine.JsGameStartElementsTransformation(this.engineHandle);
  }

  /** Returns the places of the symbols in the reel's sequence, or null if they aren't next to each other there. */
  SetCombinationRoll(elements: number[], indexRol: number): number[] | null {
    // The engine reports failure as an empty list, which the next line turns into null. A result
    // such as [0, 1, 2] is returned as it is; test for null and not for the first entry, since 0
    // is a valid place.
    const indexes = engine.JsGameSetCombinationRoll(this.engineHandle, elements, indexRol);
    return indexes.length ? indexes : null;
  }

  SetStopCombinationMultplier(value: number) {
    engine.JsGameSetStopCombinationMultplier(this.engineHandle, value);
  }

  // Sequences: the symbols that run by on a reel

  InitSymbolsSequences(obj: unknown) {
    engine.JsGameInitSymbolsSequences(this.engineHandle, JSON.stringify(obj));
  }

  GetSymbolSequencesSize(): number {
    return engine.JsGameGetSymbolSequencesSize(this.engineHandle);
  }

  SetCurrentSequence(index: number) {
    engine.JsGameSetCurrentSequence(this.engineHandle, index);
  }

  /**
   * The nested lists are passed directly, whereas InitSymbolsSequences sends its object as JSON
   * text.
   */
  AddSequence(seq: number[][]) {
    engine.JsGameAddSequence(this.engineHandle, seq);
  }

  /**
   * Goes with RestoreSequencesFromSaved. SaveBaseSequences and RestoreBaseSequencesFromSaved are a
   * second pair with engine functions of their own, so use the restore that matches the save.
   */
  SaveSequences() {
    engine.JsGame_SaveSequences(this.engineHandle);
  }

  RestoreSequencesFromSaved() {
    engine.JsGame_RestoreSequencesFromSaved(this.engineHandle);
  }

  SaveBaseSequences() {
    engine.JsGame_SaveBaseSequences(this.engineHandle);
  }

  RestoreBaseSequencesFromSaved() {
    engine.JsGame_RestoreBaseSequencesFromSaved(this.engineHandle);
  }

  SetRollElements() {
    engine.JsGameSetRollElements(this.engineHandle);
  }

  RollElementsDecrement(index: number) {
    engine.JsGameRollElementsDecrement(this.engineHandle, index);
  }

  RollElementsIncrement(index: number) {
    engine.JsGameRollElementsIncrement(this.engineHandle, index);
  }

  RollElements_Size(): number {
    return engine.JsGameRollElements_Size(this.engineHandle);
  }

  RollElements_ElementSize(index: number): number {
    return engine.JsGameRollElements_ElementSize(this.engineHandle, index);
  }

  /**
   * Two indexes in this order: pos picks the entry of the roll elements, index the place within
   * it. RollElements_Size and RollElements_ElementSize give the matching sizes.
   */
  RollElements_ElementGetIndexElement(pos: number, index: number): number {
    return engine.JsGameRollElements_ElementGetIndexElement(this.engineHandle, pos, index);
  }

  RollElements_PushBack(index: number) {
    engine.JsGameRollElements_PushBack(this.engineHandle, index);
  }

  // Effects

  SetSlotFire(isEnabled: boolean) {
    engine.JsGameSetSlotFire(this.engineHandle, isEnabled);
  }

  IsSlotFireOn(reel: number): boolean {
    return engine.JsGameIsSlotFireOn(this.engineHandle, reel);
  }

  IsPlayScatter(index: number, limit: number, secondId = 0): boolean {
    return engine.JsGameIsPlayScatter(this.engineHandle, index, limit, secondId);
  }

  ShowActiveLines() {
    engine.JsGameShowActiveLines(this.engineHandle);
  }

  ShowActiveLinesAnim(_flags = -1, fixed_time = 0): number {
    return engine.JsGameShowActiveLinesAnim(this.engineHandle, _flags, fixed_time);
  }

  /**
   * A one-way switch, as it has no argument; use m_dontShow5ofKind when the setting has to be read
   * or taken back.
   */
  DontShow5OfAKind() {
    engine.JsGameDontShow5OfAKind(this.engineHandle);
  }

  // Skins: one for the base game and one for free spins

  GetCustomSkinPos(): Vector {
    return engine.JsGameGetCustomSkinPos(this.engineHandle);
  }

  SetCustomSkinPos(pos: Vector): boolean {
    return engine.JsGameSetCustomSkinPos(this.engineHandle, pos);
  }

  CountProportionalScale(scale: Vector, total_scale_kof: number, skin_size_x: number): Vector {
    return engine.JsGameCountProportionalScale(this.engineHandle, scale, total_scale_kof, skin_size_x);
  }

  GetProportionalScale(): Vector {
    return engine.JsGameGetProportionalScale(this.engineHandle);
  }

  /** How long the smooth change between the skins takes, in seconds. */
  GetSmoothSkinChangeTime(): number {
    return engine.JsGameGetSmoothSkinChangeTime(this.engineHandle);
  }

  /**
   * Only a setter under this name, so reading the property gives undefined; read the time with
   * GetSmoothSkinChangeTime.
   */
  set m_smoothSkinChangeTime(seconds: number) {
    engine.JsGameSetSmoothSkinChangeTime(this.engineHandle, seconds);
  }

  /** The handler runs whenever a change of the skin has ended. */
  SetOnAfterChangeSkinHandler(obj: CNode, hnd: () => void) {
    engine.JsGameSetOnAfterChangeSkinHandler(this.engineHandle, handleOf(obj), hnd);
  }

  // Layers

  GetSkinLayerNorm(): CSprite {
    return sprite(engine.JsGameGetSkinLayerNorm(this.engineHandle));
  }

  /**
   * The same as calling GetSkinLayerNorm, so each read makes another wrapper of the engine's
   * layer.
   */
  get m_skinLayerNorm(): CSprite {
    return this.GetSkinLayerNorm();
  }

  set m_skinLayerNorm(layer: CSprite | null) {
    engine.JsGameSetSkinLayerNorm(this.engineHandle, handleOrNull(layer));
  }

  /**
   * May be null, unlike the base game's layer, so callers have to check before they use it.
   */
  get m_skinLayerFreeSpin(): CSprite | null {
    return wrap(CSprite, engine.JsGameGetSkinLayerFreeSpin(this.engineHandle));
  }

  set m_skinLayerFreeSpin(layer: CSprite | null) {
    engine.JsGameSetSkinLayerFreeSpin(this.engineHandle, handleOrNull(layer));
  }

  GetBackgroundNorm(): CSprite {
    return sprite(engine.JsGameGetBackgroundNorm(this.engineHandle));
  }

  GetBackgroundFreeSpin(): CSprite {
    return sprite(engine.JsGameGetBackgroundFreeSpin(this.engineHandle));
  }

  SetBaseVerticalBack(path: string) {
    engine.JsGame_SetBaseVerticalBack(this.engineHandle, path);
  }

  SetFSVerticalBack(path: string) {
    engine.JsGame_SetFSVerticalBack(this.engineHandle, path);
  }

  ExtendSkinBackground(skinLayer: CSprite, size?: Vector) {
    // Without a size the call is made with two arguments instead of passing undefined, so the
    // engine sees an argument that was left out.
    if (size) engine.JsGameExtendSkinBackground(this.engineHandle, handleOf(skinLayer), size);
    else engine.JsGameExtendSkinBackground(this.engineHandle, handleOf(skinLayer));
  }

  /**
   * Null when the engine gives no layer for this name and index, so the result needs a check.
   */
  GetDrawLayerAfterLayer(nameLayer: string, indexDraw: number): CSprite | null {
    return wrap(CSprite, engine.JsGameGetDrawLayerAfterLayer(this.engineHandle, nameLayer, indexDraw));
  }

  GetLayerDrawActiveElements(): CSprite {
    return sprite(engine.JsGameGetLayerDrawActiveElements(this.engineHandle));
  }

  GetLayerDrawSlotFire(): CSprite {
    return sprite(engine.JsGameGetLayerDrawSlotFire(this.engineHandle));
  }

  // Render textures

  GetSkinLayerFBO(): CSprite | null {
    return wrap(CSprite, engine.JsGameGetSkinLayerFBO(this.engineHandle));
  }

  AddSkinSpriteToFBO(sp: CSprite, parent: CNode): boolean {
    return engine.JsGameAddSkinSpriteToFBO(this.engineHandle, handleOf(sp), handleOf(parent));
  }

  /**
   * The parameter hides the helper function of the same name, which therefore can't be called
   * inside this method.
   */
  RemoveSkinSpriteFromFBO(sprite: CSprite) {
    engine.JsGameRemoveSkinSpriteFromFBO(this.engineHandle, handleOf(sprite));
  }

  AddFBOToSkinLayer(skinLayer: CSprite) {
    engine.JsGameAddFBOToSkinLayer(this.engineHandle, handleOf(skinLayer));
  }

  CreateSpriteFBOSkin(
    container: CNode,
    containerSize: Vector = [0, 0],
    spriteSize: Vector = [0, 0],
    allowSplit = true,
  ): CSpriteFBO {
    // Flattens the two vectors into the four numbers that the engine function takes: [100, 50] and
    // [20, 10] become 100, 50, 20, 10. The const assertion keeps the list a tuple, which
    // TypeScript needs to spread it into separate parameters.
    const sizes = [...containerSize, ...spriteSize] as const;
    // The container's handle comes first and the game's own handle isn't sent, so the new sprite
    // is tied to the container that was passed.
    return new CSpriteFBO(new CProxy(engine.JsGameCreateSpriteFBOSkin(handleOf(container), ...sizes, allowSplit)));
  }

  CreateTextureChange(): CSprite {
    return sprite(engine.JsGameCreateTextureChange(this.engineHandle));
  }

  // Sounds

  GetFullAudioPath(path: string): string {
    return engine.JsGameGetFullAudioPath(this.engineHandle, path);
  }

  AddSound(sound: CBaseSound) {
    engine.JsGameAddSound(this.engineHandle, handleOf(sound));
  }

  GetWinSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsGameGet_winSound(this.engineHandle));
  }

  /**
   * Null is accepted and leaves the game without a win sound of this kind; GetWinSound can return
   * null for the same reason.
   */
  SetWinSound(value: CBaseSound | null) {
    engine.JsGameSet_winSound(this.engineHandle, handleOrNull(value));
  }

  InitSoundScheme(startFromInitSound = false) {
    engine.JsGameInitSoundScheme(this.engineHandle, startFromInitSound);
  }

  MuffleBackgroundMusic() {
    engine.JsGameMuffleBackgroundMusic(this.engineHandle);
  }

  /**
   * Concerns the base game's music only, while MuffleBackgroundMusic names no mode. This class has
   * one restoring call, RestoreBackgroundMusic, beside the two.
   */
  MuffleBaseGameBackgroundMusic() {
    engine.JsGameMuffleBaseGameBackgroundMusic(this.engineHandle);
  }

  RestoreBackgroundMusic() {
    engine.JsGameRestoreBackgroundMusic(this.engineHandle);
  }

  GetIsMuffleBackgroundMusic(): boolean {
    return engine.JsGameGetIsMuffleBackgroundMusic(this.engineHandle);
  }
}
