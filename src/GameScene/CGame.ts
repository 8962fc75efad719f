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
 * The slot machine that is open, and the base of every game's logic class. The engine runs the machine; it makes the
 * class that is registered for the machine's engine id and offers it each step, some through an entry point that reads
 * the data. A game class overrides the steps that it changes.
 */
export class CGame extends CGameOperations implements GameCalls {
  /** Whether the machine is laid out vertically; a game class sets it. */
  m_isVertical = false;

  static RegisterGameEngine(engineId: number, constructorFunc: GameClass) {
    registerClass("games", engineId, constructorFunc);
  }

  /** The running game; a plain wrapper when the engine runs one that is not bound to a game object. */
  static Get(): CGame | null {
    return statics().game ?? wrap(CGame, engine.JsGame_Get());
  }

  /** The engine makes registered classes without an argument and binds them with `SetGame`. */
  constructor(arg: CProxy | null = null) {
    super(arg ?? undefined);
  }

  /** Binds the object to the engine's game. From here on it may add children and read the configuration. */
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

  // Entry points: what the server sent arrives as JSON text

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

  // Entry points without data, or with engine objects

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

  // Steps: the engine offers each one to the game. Here it does nothing, or hands the step back to the engine. A game
  // class adds to a step around the call of the base, or declines it by leaving that out.

  // Loading

  /** The skin exists: the game adds its own parts to it. */
  InitSkin() {}

  /** The game puts its own parts of the skin in their places. */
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
    // Whoever has read the symbols before has kept the old ones.
    this.GetSpin().GetSpinData().ResetWheels();
  }

  InitPots(_pots: any) {}

  InitJackpots(_value: any) {}

  /** Feature data by the names of their protocols. */
  InitFeatures(_value: any) {}

  InitAdditionalGameData(_value: any) {}

  /** The game information changes; it comes as text. A record that is returned goes back to the engine. */
  ChangeGameInfo(_gameInfoString: string): object | null {
    return null;
  }

  /** The game's feature record for the engine. */
  GetFeatures(): object | null {
    return null;
  }

  /** The engine asks when the machine is ready and a bonus was left; it waits for the bonus, not for the answer. */
  CheckForLoadingBonus(): boolean {
    return engine.JsGameCheckForLoadingBonus(this.engineHandle);
  }

  /** Whether a scale keeps the proportions; a game may answer the scale to take in its place. */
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

  /** The game makes its own render textures anew. */
  RecreateFBO() {}

  PlayWelcomeSound() {}

  EndLoad(isShowLines: boolean) {
    engine.JsGameEndLoad(this.engineHandle, isShowLines);
  }

  /** The machine accepts play. */
  GameIsReady() {
    engine.JsGameGameIsReady(this.engineHandle);
  }

  // Spin

  SpinStart() {
    engine.LOG("JS SpinStart");
    engine.JsGameSpinStart(this.engineHandle);
  }

  SpinPass() {}

  /** The player has chosen a bet, with the bet buttons or elsewhere. */
  SetCustomBet(bet: number) {
    engine.JsGameSetCustomBet(this.engineHandle, bet, false);
  }

  /** The game reads its own data from the result. */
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

  /** The game reads its own items from the answer to a purchase. */
  ParsePurchaseResponse(_response: any) {}

  // Reels and symbols

  /** The engine calls it when a reel begins to stop, and doesn't wait. With the next step the reel stands. */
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

  /** The game adjusts the show of a reel that may complete a bonus. */
  SlotFireFix(_rollIndex = -1) {}

  /** The game prepares its own symbols for the result. */
  PrepareCustom() {}

  FinishPrepareElements() {
    engine.JsGameFinishPrepareElements(this.engineHandle);
  }

  /** With true, and a feature that is active on the reels, the game says which symbol takes the place of each. */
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

  /** The engine asks after a spin that has won a bonus, and doesn't wait. */
  CheckPlayBonusWinSound(): boolean {
    return true;
  }

  IsMuteBgMusicDuringExtraFreespin(): boolean {
    return true;
  }

  // Popups after a spin. Each `CheckShow...` offers one kind, which the base call shows.

  /**
   * The engine calls it when the reels stand and the win is shown, and waits until the base is called. It doesn't wait for
   * popups that a game shows itself: such a game calls the base when its popup has gone.
   */
  StartShowPopups() {
    engine.JsGameStartShowPopups(this.engineHandle);
  }

  /** The engine calls it first of the checks, and waits for a popup of its own only. */
  CheckShowCustomActions() {
    engine.JsGameCheckShowCustomActions(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for its own popup. */
  CheckShow123Popup() {
    engine.JsGameCheckShow123Popup(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for the popup of `CreateSpecialWins`. */
  CheckShowBigWinPopup() {
    engine.JsGameCheckShowBigWinPopup(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for its own popup. */
  CheckShowVarnoJackpotPopup() {
    engine.JsGameCheckShowVarnoJackpotPopup(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for its own popup. */
  CheckShowCollectingFeaturePopup() {
    engine.JsGameCheckShowCollectingFeaturePopup(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for the popup that starts or ends free spins. */
  CheckShowFreeSpinPopup() {
    engine.JsGameCheckShowFreeSpinPopup(this.engineHandle);
  }

  /** The engine calls it once `m_waitCreateBonusPopup` has ended, and waits for the popup and the bonus game. */
  CheckShowBonusPopup() {
    engine.JsGameCheckShowBonusPopup(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for its own popup. */
  CheckShowZQCelebration() {
    engine.JsGameCheckShowZQCelebration(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for its own popup. */
  CheckShowSarrowinChest() {
    engine.JsGameCheckShowSarrowinChest(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for its own popup. */
  CheckShow5ofAKindPopup() {
    engine.JsGameCheckShow5ofAKindPopup(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for its own popup. */
  CheckShowClickMeFeature() {
    engine.JsGameCheckShowClickMeFeature(this.engineHandle);
  }

  /** The engine calls it after every spin, and waits for the popup of `CreatePopUpExtraFreespin`. */
  CheckShowRetriggerPopup() {
    engine.JsGameCheckShowRetriggerPopup(this.engineHandle);
  }

  EndShowPopups() {
    engine.JsGameEndShowPopups(this.engineHandle);
  }

  /** Shown when the player leaves the game. `origin` is one of `eComeBackToLobby`. */
  CreatePopUpLeaveGame(_origin: number): CPopUp | null {
    return null;
  }

  CreatePopUpFreeSpinEnd(): CPopUp | null {
    return null;
  }

  CreatePopUpExtraFreespin(): CPopUp | null {
    return null;
  }

  /** Shown when free spins have been won. */
  CreatePopUpBonusFreespin(): CPopUp | null {
    return null;
  }

  // Free spins and bonus games

  /** The engine calls it when free spins begin, and doesn't wait. */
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

  /** The skin switches to the one of free spins, or back. */
  ChangingSkin(_isFreSpin: boolean) {
    engine.JsGameChangingSkin(this.engineHandle, _isFreSpin);
  }

  SmoothChangeSkinFBO(layerFade: CSprite, layerAttach: CNode) {
    engine.JsGameSmoothChangeSkinFBO(this.engineHandle, handleOf(layerFade), handleOf(layerAttach));
  }

  /** The engine asks whether a layer of the skin is drawn into the skin's texture, and doesn't wait. */
  CheckAddLayerToFBO(_layerName: string): boolean {
    return true;
  }

  // The objects that the engine asks the game for

  /** Makes the template of a kind of symbol. The engine runs the plain kinds alone from here on. */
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

  /** A game with a paytable of its own data answers the one of `BaseCreatePaytable`, filled. */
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

  /** Shows a popup in which the player chooses his bet. The machine may have to wait for it before it is ready. */
  ShowBetPopup(popUp: CPopUp) {
    this.AddChild(popUp);
    if (this.m_chooseBetShowingPopup) popUp.SetOnDeleteHandler(this, () => engine.JsGameGameIsReady(this.engineHandle));
  }
}

/** Records the running game until its node goes. */
export function SetGlobalGame(game: CGame) {
  const record = statics();
  record.game = game;
  game.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => {
    // A replaced game may go late; the one that runs by then stays.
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
