import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { CNode } from "#CorvelFramework/CNode";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent, type JEventCallback } from "#CorvelFramework/JEvent";
import { bound } from "#CorvelFramework/Utils/MMath";
import { engine, type Vector } from "#engine";
import { type CCollectibleFeature, eCollectibleFeatureState } from "#Features/Collectibles/CCollectibleFeature";
import type { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";
import {
  CollectibleWidgetConfig,
  eCollectibleWidgetState,
} from "#Features/Collectibles/Widget/CollectibleWidgetConfig";
import { CollectibleWidgetView } from "#Features/Collectibles/Widget/CollectibleWidgetView";
import { FeatureErrorEventHandler } from "#Features/Common/FeatureErrorEventHandler";
import { CGame } from "#GameScene/CGame";
import { CGameScene } from "#GameScene/CGameScene";
import { CLobby } from "#Lobby/CLobby";
import { CPromoSequence } from "#PromoSequence";

/** The codes of the controller's errors; a feature's controller may add its own. */
interface ErrorCodes {
  failLoadWidgetResources: number;
  failLoadOtherResources: number;
  cantLoadView: number;
  /** Only raised when a feature's controller gives it a code. */
  cantPlaceWidget?: number;
  [name: string]: number | undefined;
}

/**
 * Runs the widget of a collectible feature: it loads the resources, keeps the widget's state, shows the view in the
 * lobby and in games, hides it during bonus games, and tells the power meter where the bet stands. The feature's
 * delegate makes it; features tune it in `Configure` and override its steps.
 */
export class CollectibleWidgetController extends CNode {
  m_widgetItem: CCollectibleItem | null = null;
  m_feature: CCollectibleFeature | null = null;
  m_view: CollectibleWidgetView | null = null;
  m_state: number = eCollectibleWidgetState.none;
  readonly m_onStateChange = new JEvent(this);
  /** Raised when a view has been placed. */
  readonly m_OnViewAdded = new JEvent(this);
  /** Whether the bet qualified when the view was last told. */
  m_isEligible = true;
  readonly m_errorHandler = new FeatureErrorEventHandler(this);
  readonly errors = {} as ErrorCodes;
  readonly m_config: CollectibleWidgetConfig;
  #isHiddenByGame = false;

  constructor() {
    super();
    this.FillErrorsList();
    this.m_config = new CollectibleWidgetConfig();
    this.Configure();
  }

  // Hooks

  /** Changes `m_config` before anything is built from it. */
  Configure() {}

  FillErrorsList() {
    const first = engine.EVENT_CUSTOM_PROJECT;
    this.errors.failLoadWidgetResources = first + 1;
    this.errors.failLoadOtherResources = first + 2;
    this.errors.cantLoadView = first + 3;
  }

  CreateView(widgetItem: CCollectibleItem | null, feature: CCollectibleFeature): CollectibleWidgetView {
    return new CollectibleWidgetView(widgetItem, feature, true, this.m_config);
  }

  ShouldLoadOtherResources(): boolean {
    return this.m_config.m_resourcesLoadList.length > 0;
  }

  ShowInTournament(): boolean {
    return false;
  }

  ShouldShowPowerMeter(): boolean {
    return CGame.Get() !== null && !this.IsAnyBonusGameActive();
  }

  ShouldShowTimerTooltip(): boolean {
    return false;
  }

  /** Seconds. */
  GetFeatureTimeLeft(): number {
    return 0;
  }

  OnTap() {
    this.WriteLog("Widget tap");
  }

  OnLobbyHidePanels() {
    this.HideView();
  }

  OnWidgetSceneEnable() {}

  OnWidgetSceneDisable() {}

  OnSpinStart() {
    this.m_view?.GetPowerMeter()?.Hide(false);
  }

  // Loading

  /** A feature that neither runs nor is under maintenance gets no widget. */
  OnFeatureInitialize(feature: CCollectibleFeature) {
    this.m_feature = feature;
    this.m_widgetItem = feature.GetItemByServerId(this.m_config.m_widgetItemName);
    if (!this.#isFeatureOpen()) return;
    feature.AddStateChangeHandler(this, (state) => {
      if (state === eCollectibleFeatureState.maintenance) this.SetState(eCollectibleWidgetState.maintenance);
    });
    this.DownloadResource();
  }

  DownloadResource() {
    if (this.m_config.m_isDevFeatures && !CCommon.Get().IsDistribution()) {
      return this.OnResourceLoaded(true, this.m_config.m_devFeaturesPath);
    }
    this.m_feature?.SetState(eCollectibleFeatureState.downloading);
    this.SetState(eCollectibleWidgetState.downloading);
    this.m_widgetItem?.GetResource(
      this,
      (progress) => this.OnResourceLoadProgress(progress),
      (success, path) => this.OnResourceLoaded(success, path),
      engine.eDownloadPriority.eDP_High,
    );
  }

  OnResourceLoadProgress(progress: number) {
    this.WriteLog(`Widget resource load progress : ${progress}`);
  }

  /** `path` is the local folder, or an error text if `success` is false. */
  OnResourceLoaded(success: boolean, path: string) {
    if (!success) {
      this.m_feature?.SetState(eCollectibleFeatureState.maintenance);
      this.RunErrorEvent(this.errors.failLoadWidgetResources);
      this.WriteLog(`Widget resource load error : ${path}`);
      return;
    }
    this.m_feature?.MakeSyncRequest();
    const promoSequence = CPromoSequence.Get();
    const { EVENT_ON_GAME_READY, EVENT_PROMO_SEQUENCE_FINISHED } = engine;
    CCasinoSceneManager.Get().AddHandlerForEvent(EVENT_ON_GAME_READY, this, () => this.OnGameIsReady());
    promoSequence?.AddHandlerForEvent(EVENT_PROMO_SEQUENCE_FINISHED, this, () => this.OnPromoSequenceFinish());

    if (this.ShouldLoadOtherResources()) this.LoadOtherResources();
    else this.RestoreStateByStatus();

    // The promo sequence may have finished already, and a game that is open over the lobby may be ready.
    if (CLobby.Get() && promoSequence?.GetIsFinished()) this.OnPromoSequenceFinish();
    if (CGame.Get()?.IsGameReady()) this.OnGameIsReady();
  }

  LoadOtherResources() {
    this.m_feature?.GetResourcesForItems(
      this.m_config.m_resourcesLoadList,
      (progress) => this.OtherResourcesLoadProgress(progress),
      (success, paths) => this.OnOtherResourcesLoaded(success, paths),
      engine.eDownloadPriority.eDP_High,
    );
  }

  OtherResourcesLoadProgress(progress: number) {
    this.m_view?.UpdateOtherResourcesLoadProgress(progress);
  }

  OnOtherResourcesLoaded(success: boolean, paths: Map<string | number, string>) {
    if (success) return this.RestoreStateByStatus();
    const message = [...paths.values()].map((path) => `${path}, `).join("");
    this.RunErrorEvent(this.errors.failLoadOtherResources, message);
    this.m_feature?.SetState(eCollectibleFeatureState.maintenance);
  }

  /** Sets the states of the feature and of the widget by the status that the servers have sent. */
  RestoreStateByStatus() {
    const { eCFS_Maintenance, eCFS_Finalized, eCFS_Running } = engine.eCollectibleFeatureStatus;
    const [feature, widget] = [eCollectibleFeatureState, eCollectibleWidgetState];
    const states = new Map<number | undefined, [feature: number, widget: number]>([
      [eCFS_Maintenance, [feature.maintenance, widget.maintenance]],
      [eCFS_Finalized, [feature.finalized, widget.ending]],
      [eCFS_Running, [feature.active, widget.normal]],
    ]);
    const [featureState, widgetState] = states.get(this.#status) ?? [feature.inactive, widget.hidden];
    this.m_feature?.SetState(featureState);
    this.SetState(widgetState);
    this.CheckShowUneligible();
  }

  get #status(): number | undefined {
    return this.m_feature?.GetStatus();
  }

  #isFeatureOpen(): boolean {
    const { eCFS_Running, eCFS_Maintenance } = engine.eCollectibleFeatureStatus;
    return this.#status === eCFS_Running || this.#status === eCFS_Maintenance;
  }

  // In the lobby and in games

  OnPromoSequenceFinish() {
    const lobby = CLobby.Get();
    if (!lobby) return;
    this.AddView();
    this.#follow(lobby, engine.EVENT_LOBBY_HIDE_PANELS, () => this.OnLobbyHidePanels());
  }

  OnGameIsReady() {
    this.AddView();
    const scenes = CCasinoSceneManager.Get();
    this.#follow(scenes, engine.EVENT_WIDGET_SCENE_ENABLE, () => this.OnWidgetSceneEnable());
    this.#follow(scenes, engine.EVENT_WIDGET_SCENE_DISABLED, () => this.OnWidgetSceneDisable());
    const game = CGame.Get();
    if (!game) return;
    this.#followGame(game);
    const isFreeSpin = game.GetIsBonusFreeSpin() || game.GetIsFreeSpin();
    if (isFreeSpin || game.GetIsRespinGame() || this.IsAnyBonusGameActive()) this.HideView();
    else this.m_view?.UpdatePowerMeterProgress(this.GetBetPercent(), this.m_isEligible, true);
    game.SetOnChangeBetHandler(this, () => this.OnBetChange());
  }

  #followGame(game: CGame) {
    game.AddHandlerForEvent(engine.EVENT_GAME_SPIN_START, this, () => this.OnSpinStart());
    for (const event of [engine.EVENT_GAME_BONUS_START_POPUP_OPEN, engine.EVENT_HIDE_WIDGET]) {
      game.AddHandlerForEvent(event, this, () => {
        this.#isHiddenByGame = true;
        this.HideView();
      });
    }
    const changes = [
      engine.EVENT_GAME_FREE_SPIN_START_POPUP_OPEN,
      engine.EVENT_GAME_FREE_SPIN_EXTRA_POPUP_OPEN,
      engine.EVENT_GAME_START_FREE_SPINS,
      engine.EVENT_GAME_FREE_SPIN_END_POPUP_CLOSED,
      engine.EVENT_GAME_BONUS_END_POPUP_CLOSED,
      engine.EVENT_CUSTOM_BONUS_GAME_POPUP_END_CLOSE,
      engine.EVENT_GAME_JACKPOT_COMPLETED,
      engine.EVENT_GAME_RESPIN_START,
      engine.EVENT_GAME_RESPIN_END,
      engine.EVENT_GAME_END_BONUS_GAME,
      engine.EVENT_SHOW_WIDGET,
    ];
    for (const event of changes) {
      game.AddHandlerForEvent(event, this, () => {
        this.#isHiddenByGame = false;
        this.CheckHideInGame();
      });
    }
  }

  /** Adds a handler in place of the one that an earlier call has added. */
  #follow(source: CNode, event: number, callback: () => void) {
    source.RemoveHandlerForEvent(event, this);
    source.AddHandlerForEvent(event, this, callback);
  }

  CheckHideInGame() {
    if (this.IsAnyBonusGameActive()) this.HideView();
    else if (this.m_state !== eCollectibleWidgetState.hidden) this.ShowView();
  }

  IsAnyBonusGameActive(): boolean {
    return Boolean(CGame.Get()?.GetIsAnyBonusGame() || CGameScene.Get()?.GetBonusGame());
  }

  /** Removes the handlers that would add a view again, and lets the view play its ending. */
  Finalize(finalizeFinishFunc: (() => void) | null = null) {
    const scenes = CCasinoSceneManager.Get();
    scenes.RemoveHandlerForEvent(engine.EVENT_LOBBY_END_LOAD, this);
    scenes.RemoveHandlerForEvent(engine.EVENT_ON_GAME_READY, this);
    CPromoSequence.Get()?.RemoveHandlerForEvent(engine.EVENT_PROMO_SEQUENCE_FINISHED, this);
    if (this.m_view) this.m_view.Finalize(finalizeFinishFunc);
    else finalizeFinishFunc?.();
  }

  // The view

  IsAllowedShowView(): boolean {
    if (CGame.Get()?.IsTournament() && !this.ShowInTournament()) return false;
    return this.#isFeatureOpen();
  }

  /** Places a new view in the corner, unless there is one. An earlier view may have been deleted with its scene. */
  AddView() {
    if (this.m_view || !this.m_feature || !this.IsAllowedShowView()) return;
    const view = this.CreateView(this.m_widgetItem, this.m_feature);
    this.m_view = view;
    this.#isHiddenByGame = false;
    view.SetOnDeleteHandler(this, () => {
      this.m_view = null;
      this.m_isEligible = true;
    });
    if (this.#loadAndPlace(view)) return this.OnViewAdded();
    this.AddChild(view);
    view.Delete();
  }

  #loadAndPlace(view: CollectibleWidgetView): boolean {
    if (!view.Load()) {
      this.RunErrorEvent(this.errors.cantLoadView, "Cant load widget view!");
      return false;
    }
    const scenes = CCasinoSceneManager.Get();
    if (!scenes.GetWidgetSceneManager() || !view.IsDerivedFromTopWidget()) return false;
    scenes.PlaceWidgetUnderPopUps(view, this.m_config.m_priority);
    if (view.GetParent()) return true;
    this.RunErrorEvent(this.errors.cantPlaceWidget, `Cant place widget ${view.GetName()} in sceneManager!`);
    return false;
  }

  OnViewAdded() {
    const view = this.m_view!;
    view.GetTapEvent().AddEventListener(this, () => this.OnTap());
    view.HandleStateChange(this.m_state, this.m_state);
    // The event comes before the state changes. Another listener may have removed the view.
    this.m_onStateChange.AddEventListener(view, (state) => {
      if (!view.proxy) return;
      view.HandleStateChange(this.GetState(), state);
      // Most states show the view, but it has to stay hidden until the bonus ends, or the game shows it again.
      if (this.#isHiddenByGame || this.IsAnyBonusGameActive()) view.SetActive(false);
    });
    this.SetState(this.GetOnAddViewState());
    if (this.ShouldShowPowerMeter()) view.ShowPowerMeter();
    this.CheckShowUneligible();
    if (this.ShouldShowTimerTooltip()) view.ShowTooltipTimer(this.GetFeatureTimeLeft(), true);
    this.m_OnViewAdded.RunEvent();
  }

  GetOnAddViewState(): number {
    const { downloading, maintenance, normal } = eCollectibleWidgetState;
    if (this.m_state === downloading || this.m_state === maintenance) return this.m_state;
    return this.#status === engine.eCollectibleFeatureStatus.eCFS_Maintenance ? maintenance : normal;
  }

  GetView(): CollectibleWidgetView | null {
    return this.m_view;
  }

  ShowView() {
    this.m_view?.Show();
  }

  HideView() {
    this.m_view?.Hide();
  }

  /** A feature that ends early has to call this: the view lies in a layer of the root, and would stay. */
  RemoveView(fast = false) {
    this.m_view?.RemoveSelf(fast);
  }

  /** Returns false when the widget can't show the new count now. */
  UpdateWidgetBadge(increment?: number, showWin?: boolean, isPurchase?: boolean): boolean {
    if (!this.m_view || this.m_state !== eCollectibleWidgetState.normal) return false;
    this.m_view.UpdateBadge(increment, showWin, isPurchase);
    return true;
  }

  ShowTooltip(tooltipName: string, automatic: boolean) {
    this.m_view?.ShowTooltip(tooltipName, automatic);
  }

  ShowTutorialStep(step: number, layer: string, player: CAEPlayer | null, show: boolean) {
    this.m_view?.ShowTutorialStep(step, layer, player, show);
  }

  GetWidgetCenterGlobalPos(): Vector {
    return this.m_view?.GetCenterGlobalPos() ?? [0, 0];
  }

  // State

  /** One of `eCollectibleWidgetState`. */
  GetState(): number {
    return this.m_state;
  }

  /** Works like `SetState` of the feature: listeners are called before the state changes. */
  SetState(value: number) {
    if (value <= eCollectibleWidgetState.none || value > eCollectibleWidgetState.hidden) {
      return this.WriteLog(`Warning, trying to set incorrect widget state : ${value}`);
    }
    const before = this.m_state;
    if (value !== before) this.m_onStateChange.RunEvent(value);
    if (this.m_state === before) this.m_state = value;
  }

  // The bet

  OnBetChange() {
    this.WriteLog(`OnBetChange, state : ${this.m_state}`);
    const game = CGame.Get();
    if (!this.m_view || !game || this.m_state !== eCollectibleWidgetState.normal) return;
    this.m_view.ShowPowerMeter();
    this.CheckShowUneligible();
    const percent = this.GetBetPercent();
    this.m_view.UpdatePowerMeterProgress(percent, this.m_isEligible);
    this.WriteLog(`OnBetChange, percent : ${percent}, eligible : ${this.IsEligibleBet(game.GetTotalBet())}`);
  }

  /** Tells the view when the bet begins to qualify, or ceases to. */
  CheckShowUneligible() {
    const game = CGame.Get();
    if (!game || !this.m_view || this.m_state !== eCollectibleWidgetState.normal) return;
    const isEligible = this.IsEligibleBet(game.GetTotalBet());
    if (isEligible === this.m_isEligible) return;
    if (isEligible) this.ShowEligible();
    else this.ShowUneligible();
    this.m_isEligible = isEligible;
  }

  ShowEligible() {
    this.m_view?.ShowEligible();
  }

  ShowUneligible() {
    this.m_view?.ShowUneligible();
  }

  /** The lowest total bet that qualifies for the feature; 0 when all do. */
  GetEligibleBet(): number {
    const { m_eligibleBetItemId, m_eligibleBetFieldName } = this.m_config.m_powerMeterConfig;
    return this.m_feature?.GetItemById(m_eligibleBetItemId)?.GetDynamicAttribute(m_eligibleBetFieldName) ?? 0;
  }

  IsEligibleBet(totalBet: number): boolean {
    return totalBet >= this.GetEligibleBet();
  }

  /** The place of the bet on the player's ladder, from 0 to 1. */
  GetBetPercent(): number {
    const game = CGame.Get();
    const bets = CUser.Get().GetBets();
    if (!game || !bets.length) return 0;
    const { m_skipUneligible, m_skipUltraBet } = this.m_config;
    let place = game.GetBetIndex();
    let last = bets.length - 1;
    if (m_skipUltraBet) {
      if (bets[place]?.m_type === engine.tb_UltraBet) return 1;
      last -= bets.filter(({ m_type }) => m_type === engine.tb_UltraBet).length;
    }
    if (m_skipUneligible) {
      const eligibleBet = this.GetEligibleBet() / ((game.GetNumLines() || 1) + game.GetBonusLines());
      const skipped = bets.filter(({ m_bet }) => m_bet < eligibleBet).length;
      place += 1 - skipped;
      last -= skipped;
    }
    if (last <= 0) return this.IsEligibleBet(game.GetTotalBet()) ? 1 : 0;
    return bound(0, place / last, 1);
  }

  // Errors

  /** The callback gets the message, if there is one. */
  SetErrorHandler(errorCode: number, node: CNode, callback: JEventCallback) {
    this.m_errorHandler.SetErrorHandler(errorCode, node, callback);
  }

  RemoveErrorHandler(errorCode: number, node: CNode) {
    this.m_errorHandler.RemoveErrorHandler(errorCode, node);
  }

  RunErrorEvent(errorCode: number | undefined, message: string | null = null) {
    if (message) this.WriteLog(`Error : ${message}`);
    if (errorCode !== undefined) this.m_errorHandler.RunErrorEvent(errorCode, message);
  }

  WriteLog(message: string) {
    engine.LOG(`${this.constructor.name} : ${this.m_feature?.GetFeatureTypeId() ?? ""} : ${message}`);
  }
}
