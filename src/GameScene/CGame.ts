import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { kept, statics } from "#CorvelFramework/Utils/kept";
import { engine, type Handle } from "#engine";
import { CGameSteps } from "#GameScene/Game/CGameSteps";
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
  interface GlobalObjects {
    /** The game classes by engine id. */
    games?: Record<number, GameClass>;
  }
  interface Statics {
    game?: CGame | null;
  }
}

/**
 * The slot machine that is open, and the base of every game's logic class. The engine runs the machine; it makes the
 * class that is registered for the machine's engine id and offers it each step, by the entry points below and by the
 * steps of the bases. A game class overrides the steps that it changes.
 */
export class CGame extends CGameSteps {
  static RegisterGameEngine(engineId: number, constructorFunc: GameClass) {
    kept("games", () => ({}))[engineId] = constructorFunc;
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
    this.proxy = new CProxy(game);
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
    this.ResetWheels();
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

  // The objects that the engine asks the game for

  /** Makes the template of a kind of symbol. The engine runs the plain kinds alone from here on. */
  CreateElement(xmlElement: Handle, elementParams: ElementParams): CGameElement {
    const symbol = this.newElement(xmlElement, elementParams);
    symbol.DisableProxyFunctionFromCppToJS();
    return symbol;
  }

  private newElement(xmlElement: Handle, elementParams: ElementParams): CGameElement {
    const { reveal, consisting, type } = elementParams.attrs;
    if (reveal) return new CRevealElement(xmlElement, elementParams, this);
    if (consisting) return new CConsistingElement(xmlElement, elementParams);
    if (type === "respin") return new CRespinSymbol(xmlElement, elementParams);
    if (type === "blank") return new CBlankElement(xmlElement, elementParams);
    return new CGameElement(xmlElement, elementParams);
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
