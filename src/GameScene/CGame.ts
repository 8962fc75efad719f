import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { statics } from "#CorvelFramework/Utils/kept";
import { registerClass } from "#CorvelFramework/Utils/registerClass";
import { takeOver } from "#CorvelFramework/Utils/takeOver";
import { engine, type Handle } from "#engine";
import type { GameCalls } from "#engine/client";
import type { CBonusGame } from "#GameScene/Game/Bonus/CBonusGame";
import { CGameOperations } from "#GameScene/Game/CGameOperations";
import { CControlPanel } from "#GameScene/Game/ControlPanel/CControlPanel";
import { CPayTableBase } from "#GameScene/Game/ControlPanel/CPayTableBase";
import { CRespinSymbol } from "#GameScene/Game/Feature/RespinFeature/CRespinSymbol";
import { CRollsManager } from "#GameScene/Game/RollsManager/CRollsManager";
import { CBlankElement } from "#GameScene/Game/RollsManager/GameElement/CBlankElement";
import { CConsistingElement } from "#GameScene/Game/RollsManager/GameElement/CConsistingElement";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import { CRevealElement } from "#GameScene/Game/RollsManager/GameElement/CRevealElement";
import { CPopUp } from "#PopUp/CPopUp";
import { CPopUpFreeSpinEndBadLuck } from "#PopUp/FreeSpin/CPopUpFreeSpinEndBadLuck";
import { CPopUpStartBonus } from "#PopUp/GamePlayPopUp/CPopUpStartBonus";

type GameClass = new () => CGame;

declare module "#engine/globalObjects" {
  interface Statics {
    game?: CGame | null;
  }
}

/**
 * The slot machine that is open, and the base of every game's logic class. The engine runs the machine: it makes an
 * object of the class that is registered for the machine's engine id, and offers each step to that object, some through
 * an entry point that reads the data. A game class overrides the steps that it changes.
 */
export class CGame extends CGameOperations implements GameCalls {
  /** Whether the machine is laid out vertically; a game class sets it. */
  m_isVertical = false;

  static RegisterGameEngine(engineId: number, constructorFunc: GameClass) {
    registerClass("games", engineId, constructorFunc);
  }

  /** The running game. If no class is registered for it, each call returns a new plain wrapper. */
  static Get(): CGame | null {
    return statics().game ?? wrap(CGame, engine.JsGame_Get());
  }

  /** The engine makes registered classes without an argument and binds them with `SetGame`. */
  constructor(arg: CProxy | null = null) {
    super(arg ?? undefined);
  }

  /** Binds the object to the engine's game. From here on, the object may add children and read the configuration. */
  SetGame(game: Handle) {
    engine.LOG("SetGameBase");
    takeOver(this, game);
    this.m_spinDataOptimizEnabled = engine.JsGame_IsSpinDataOptimizEnabled();
    SetGlobalGame(this);
  }

  /** Whether a game class, or this object itself, changes an operation. */
  IsPropertyOverridden(name: string): boolean {
    return Reflect.get(this, name) !== Reflect.get(CGame.prototype, name);
  }

  // Entry points whose data is JSON text

  ChangeGameInfoInternal(gameInfo: string): string {
    this.ResetSpinResponseJson();
    const result = this.ChangeGameInfo(gameInfo);
    return result ? JSON.stringify(result) : "";
  }

  InitParseInternal(json: string) {
    this.InitParse(JSON.parse(json));
  }

  InitReelsInternal(json: string) {
    this.InitReels(JSON.parse(json));
  }

  InitPotsInternal(json: string) {
    this.InitPots(JSON.parse(json));
  }

  InitJackpotsInternal(json: string) {
    this.InitJackpots(JSON.parse(json));
  }

  InitFeaturesInternal(json: string) {
    this.InitFeatures(JSON.parse(json));
  }

  InitAdditionalGameDataInternal(json: string) {
    this.InitAdditionalGameData(JSON.parse(json));
  }

  ParseSpinInternal(json: string) {
    this.ParseSpin(JSON.parse(json));
  }

  ParseWinsInternal(json: string) {
    this.ParseWins(JSON.parse(json));
  }

  ParseReelsInternal(json: string) {
    this.GetSpin().GetSpinData().ResetWheels();
    this.ParseReels(JSON.parse(json));
  }

  ParseBonusInternal(json: string) {
    this.ParseBonus(JSON.parse(json));
  }

  ParseLevelUpInternal(json: string) {
    return this.ParseLevelUp(JSON.parse(json));
  }

  ParsePurchaseResponseInternal(json: string) {
    this.ParsePurchaseResponse(JSON.parse(json));
  }

  RestoreBonusInternal(json: string) {
    this.RestoreBonus(JSON.parse(json));
  }

  RestoreFreeSpinsInternal(json: string) {
    return this.RestoreFreeSpins(JSON.parse(json));
  }

  BonusGameRestoreInternal(json: string) {
    return this.BonusGameRestore(JSON.parse(json));
  }

  GetFeaturesInternal(): string {
    return JSON.stringify(this.GetFeatures());
  }

  // Other entry points

  CheckForLoadingBonusInternal(): boolean {
    return this.CheckForLoadingBonus();
  }

  GetWinSoundSpinInternal(): CBaseSound | null {
    return this.GetWinSoundSpin();
  }

  FinishPrepareElementsInternal() {
    this.FinishPrepareElements();
  }

  EndFreeSpinInternal(isCheckFreeSpinsAfterClose: boolean) {
    this.EndFreeSpin(isCheckFreeSpinsAfterClose);
  }

  SmoothChangeSkinFBOInternal(fade: Handle, attach: Handle) {
    this.SmoothChangeSkinFBO(new CSprite(new CProxy(fade)), new CNode(new CProxy(attach)));
  }

  CreateElementInternal(xmlElement: Handle, elementParams: string): CGameElement {
    return this.CreateElement(xmlElement, JSON.parse(elementParams));
  }

  CreateRollsManagerInternal(): CRollsManager {
    this.m_rollsManager = this.CreateRollsManager();
    return this.m_rollsManager;
  }

  CreatePopUpStartBonusInternal(): CPopUp {
    return this.CreatePopUpStartBonus();
  }

  CreatePopUpFreeSpinEndBadLuckInternal(): CPopUp {
    return this.CreatePopUpFreeSpinEndBadLuck();
  }

  CreatePopUpLeaveGameInternal(origin: number): CPopUp | null {
    return this.CreatePopUpLeaveGame(origin);
  }

  // Steps: the engine offers each one to the game. The base does nothing, or hands the step back to the engine. A game
  // class adds to a step before or after it calls the base, or declines the step by not calling the base.

  // Loading

  /** Called once the skin exists: the game adds its own parts to it. */
  InitSkin() {}

  /** Called to put the game's own parts of the skin in their places. */
  InitCustomSkinPos() {}

  /** The game's own set-up. Feature data, skin and control panel exist by now. */
  InitCustom() {
    engine.JsGameInitCustom(this.engineHandle);
  }

  InitParse(_gameInfo: any): boolean {
    return false;
  }

  InitReels(reels: any) {
    engine.JsGameInitReels(this.engineHandle, JSON.stringify(reels));
    // Else `GetWheels` could go on returning the old symbols.
    this.GetSpin().GetSpinData().ResetWheels();
  }

  InitPots(_pots: any) {}

  InitJackpots(_value: any) {}

  /** Called to read the data of the game's features: `_value` has them by the names of their protocols. */
  InitFeatures(_value: any) {}

  InitAdditionalGameData(_value: any) {}

  /** Called with new game information from outside of a spin, as JSON text. A game may return a record in its place. */
  ChangeGameInfo(_gameInfoString: string): object | null {
    return null;
  }

  /** Data of the game's features that the engine may ask for. */
  GetFeatures(): object | null {
    return null;
  }

  /** Whether `BonusGameRestore` is to resume a bonus that the player has left. The engine waits until that ends. */
  CheckForLoadingBonus(): boolean {
    return engine.JsGameCheckForLoadingBonus(this.engineHandle);
  }

  /** Whether the scale `vec` keeps the skin's proportions. A game may return another scale for the skin instead. */
  IsProportionalScale(vec: readonly number[]): boolean | readonly number[] {
    return engine.JsGameIsProportionalScale(this.engineHandle, vec);
  }

  IsVertical(): boolean {
    return this.m_isVertical;
  }

  GetResizeRollsXml(): string {
    return "default";
  }

  /** How far the game's own downloads are; 1 is complete. */
  GetDependencyResolutionProgress(): number {
    return 1;
  }

  /** Called when the screen has turned: the game makes its own render textures anew. */
  RecreateFBO() {}

  PlayWelcomeSound() {}

  EndLoad(isShowLines: boolean) {
    engine.JsGameEndLoad(this.engineHandle, isShowLines);
  }

  /** Called when the machine has loaded. The base lets the player spin. */
  GameIsReady() {
    engine.JsGameGameIsReady(this.engineHandle);
  }

  // Spin

  SpinStart() {
    engine.LOG("JS SpinStart");
    engine.JsGameSpinStart(this.engineHandle);
  }

  SpinPass() {}

  /** Called when the player has chosen a bet, with the bet buttons or elsewhere. */
  SetCustomBet(bet: number) {
    engine.JsGameSetCustomBet(this.engineHandle, bet, false);
  }

  /** Called to read the game's own data from the result of a spin. */
  ParseSpin(_gameInfo: any) {}

  ParseWins(wins: any) {
    engine.JsGameParseWins(this.engineHandle, JSON.stringify(wins));
  }

  ParseReels(reels: any) {
    engine.JsGameParseReels(this.engineHandle, JSON.stringify(reels));
    this.GetSpin().GetSpinData().ResetWheels();
  }

  /** The balance to show after a spin: a game lowers it by what reaches the balance later. */
  OnSpinCompleted(balance: number): number {
    return balance;
  }

  /** Whether the spin counts against the remaining auto-spins. */
  IsAutoSpinsDecrementAllowed(): boolean {
    return true;
  }

  ParseLevelUp(json_value: any) {
    engine.JsGameParseLevelUp(this.engineHandle, JSON.stringify(json_value));
  }

  OnReceiveGetBetsLevelUp() {
    engine.JsGame_OnReceiveGetBetsLevelUp(this.engineHandle);
  }

  ParseChallenges(_challenges: any) {}

  /** Called to read the game's own items from the answer to a purchase. */
  ParsePurchaseResponse(_response: any) {}

  // Reels and symbols

  /** Called when a reel begins to stop; the engine doesn't wait. `EndStopRoll` is called once the reel stands. */
  StartStopRoll(_rollIndex: number) {}

  EndStopRoll(_rollIndex: number): boolean {
    return true;
  }

  /** The symbols that a reel shows when it stops. */
  FindStopCombination(elements: number[], indexRol: number, endElement: CGameElement | null): number[] {
    return this.BaseFindStopCombination(elements, indexRol, endElement);
  }

  BaseFindStopCombination(elements: number[], indexRol: number, endElement: CGameElement | null): number[] {
    return engine.JsGameFindStopCombination(this.engineHandle, elements, indexRol, handleOrNull(endElement));
  }

  /** Called to adjust the slot fire: the effect on a reel that may complete a bonus. */
  SlotFireFix(_rollIndex = -1) {}

  /** Called to prepare the game's own symbols for the result. */
  PrepareCustom() {}

  FinishPrepareElements() {
    engine.JsGameFinishPrepareElements(this.engineHandle);
  }

  /** If this is true and `FeatureActivatedEmpty` false, `FixIdForActivatedFeature` replaces the symbols of reels. */
  UseFeatureActivatedForGetCopy(): boolean {
    return false;
  }

  FeatureActivatedEmpty(): boolean {
    return true;
  }

  FixIdForActivatedFeature(_indexRoll: number, _id: number): number {
    return _id;
  }

  // Wins and sounds

  GetWinSoundSpin(): CBaseSound | null {
    return this.GetSpin().GetWinSound();
  }

  /** Whether a bonus that the spin has won gets its sound. The engine doesn't wait for that. */
  CheckPlayBonusWinSound(): boolean {
    return true;
  }

  IsMuteBgMusicDuringExtraFreespin(): boolean {
    return true;
  }

  // Popups. After a spin, each `CheckShow...` offers one kind, which the base call shows.

  /**
   * Called when the reels stand and the win is shown. The engine waits until the base is called, but not for popups of
   * the game: a game that shows one calls the base when that has closed.
   */
  StartShowPopups() {
    engine.JsGameStartShowPopups(this.engineHandle);
  }

  /** Called before the other checks. The engine doesn't wait for popups that a game shows here. */
  CheckShowCustomActions() {
    engine.JsGameCheckShowCustomActions(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup that the base call shows. */
  CheckShow123Popup() {
    engine.JsGameCheckShow123Popup(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup of `CreateSpecialWins`. */
  CheckShowBigWinPopup() {
    engine.JsGameCheckShowBigWinPopup(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup that the base call shows. */
  CheckShowVarnoJackpotPopup() {
    engine.JsGameCheckShowVarnoJackpotPopup(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup that the base call shows. */
  CheckShowCollectingFeaturePopup() {
    engine.JsGameCheckShowCollectingFeaturePopup(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup that starts or ends free spins. */
  CheckShowFreeSpinPopup() {
    engine.JsGameCheckShowFreeSpinPopup(this.engineHandle);
  }

  /** Called once `m_waitCreateBonusPopup` has ended. The engine waits for the popup and the bonus game. */
  CheckShowBonusPopup() {
    engine.JsGameCheckShowBonusPopup(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup that the base call shows. */
  CheckShowZQCelebration() {
    engine.JsGameCheckShowZQCelebration(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup that the base call shows. */
  CheckShowSarrowinChest() {
    engine.JsGameCheckShowSarrowinChest(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup that the base call shows. */
  CheckShow5ofAKindPopup() {
    engine.JsGameCheckShow5ofAKindPopup(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup that the base call shows. */
  CheckShowClickMeFeature() {
    engine.JsGameCheckShowClickMeFeature(this.engineHandle);
  }

  /** Called after every spin. The engine waits for the popup of `CreatePopUpExtraFreespin`. */
  CheckShowRetriggerPopup() {
    engine.JsGameCheckShowRetriggerPopup(this.engineHandle);
  }

  EndShowPopups() {
    engine.JsGameEndShowPopups(this.engineHandle);
  }

  /** Makes the popup for a player who leaves. Without one, the game stays open if `origin` is `eCBL_backBtn`. */
  CreatePopUpLeaveGame(_origin: number): CPopUp | null {
    return null;
  }

  CreatePopUpFreeSpinEnd(): CPopUp | null {
    return null;
  }

  CreatePopUpExtraFreespin(): CPopUp | null {
    return null;
  }

  /** Makes the popup for free spins that have been won; null for none. */
  CreatePopUpBonusFreespin(): CPopUp | null {
    return null;
  }

  // Free spins and bonus games

  /** Called when free spins begin, or go on after an interruption; the engine doesn't wait. */
  StartFreespin() {}

  EndFreeSpin(isCheckFreeSpinsAfterClose: boolean) {
    engine.JsGameEndFreeSpin(this.engineHandle, isCheckFreeSpinsAfterClose);
  }

  RestoreFreeSpins(json: any) {
    engine.JsGameRestoreFreeSpins(this.engineHandle, JSON.stringify(json));
  }

  RestoreBonus(response: any) {
    engine.JsGameRestoreBonus(this.engineHandle, JSON.stringify(response));
  }

  ParseBonus(response: any) {
    engine.JsGameParseBonus(this.engineHandle, JSON.stringify(response));
  }

  BonusGameRestore(json: any) {
    engine.JsGameBonusGameRestore(this.engineHandle, JSON.stringify(json));
  }

  CreateBonusGame(): CBonusGame | null {
    return null;
  }

  // Skins

  /** Switches the skin to the one of free spins, or back. */
  ChangingSkin(_isFreSpin: boolean) {
    engine.JsGameChangingSkin(this.engineHandle, _isFreSpin);
  }

  SmoothChangeSkinFBO(layerFade: CSprite, layerAttach: CNode) {
    engine.JsGameSmoothChangeSkinFBO(this.engineHandle, handleOf(layerFade), handleOf(layerAttach));
  }

  /** Whether a layer of the skin is drawn into the skin's texture. */
  CheckAddLayerToFBO(_layerName: string): boolean {
    return true;
  }

  // Symbols, parts and popups of the machine

  /** Makes the template of a kind of symbol. The engine doesn't call the steps of a template that is made here. */
  CreateElement(xmlElement: Handle, elementParams: ElementParams): CGameElement {
    const symbol = newElement(this, xmlElement, elementParams);
    symbol.DisableProxyFunctionFromCppToJS();
    return symbol;
  }

  CreateRollsManager(): CRollsManager {
    return new CRollsManager();
  }

  CallCreateControlPanel(lineButtons: Handle): CControlPanel {
    this.m_controlPanel = this.CreateControlPanel(lineButtons);
    return this.m_controlPanel;
  }

  CreateControlPanel(lineButtons: Handle): CControlPanel {
    const { controlPanelDynamic = "", controlPanelDynamicFS = "" } = this.GetConfigFile();
    return new CControlPanel(lineButtons, controlPanelDynamic, controlPanelDynamicFS);
  }

  /** Null for the engine's own paytable. A game may fill the one that `BaseCreatePaytable` returns, and return that. */
  CreatePayTable(): CPayTableBase | null {
    return null;
  }

  BaseCreatePaytable(): CPayTableBase {
    return new CPayTableBase(new CProxy(engine.JsGame_CreatePaytable(this.engineHandle)));
  }

  CreatePopUpStartBonus(): CPopUp {
    return new CPopUpStartBonus(new CProxy(engine.JsGameCreatePopUpStartBonus(this.engineHandle)));
  }

  CreatePopUpFreeSpinEndBadLuck(): CPopUp {
    return new CPopUpFreeSpinEndBadLuck(this);
  }

  CreateSpecialWins(): CPopUp {
    return new CPopUp(new CProxy(engine.JsGameCreateSpecialWins(this.engineHandle)));
  }

  /** Shows a popup for the choice of a bet. With `m_chooseBetShowingPopup`, the player can spin once it is deleted. */
  ShowBetPopup(popUp: CPopUp) {
    this.AddChild(popUp);
    if (this.m_chooseBetShowingPopup) popUp.SetOnDeleteHandler(this, () => engine.JsGameGameIsReady(this.engineHandle));
  }
}

/** Records the running game until its node is deleted. */
export function SetGlobalGame(game: CGame) {
  const record = statics();
  record.game = game;
  game.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => {
    // A replaced game may be deleted late: the one that runs by then stays recorded.
    if (record.game === game) record.game = null;
  });
}

function newElement(game: CGame, xmlElement: Handle, elementParams: ElementParams): CGameElement {
  const { reveal, consisting, type } = elementParams.attrs;
  if (reveal) return new CRevealElement(xmlElement, elementParams, game);
  if (consisting) return new CConsistingElement(xmlElement, elementParams);
  if (type === "respin") return new CRespinSymbol(xmlElement, elementParams);
  if (type === "blank") return new CBlankElement(xmlElement, elementParams);
  return new CGameElement(xmlElement, elementParams);
}
