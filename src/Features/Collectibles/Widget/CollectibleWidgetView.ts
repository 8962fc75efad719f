import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd, showPart, showPlayed } from "#CorvelFramework/GraphicsLoader/play";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { JEvent, type JEventCallback } from "#CorvelFramework/JEvent";
import { engine, type Vector } from "#engine";
import type { CCollectibleFeature } from "#Features/Collectibles/CCollectibleFeature";
import type { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";
import { CollectiblePowerMeter } from "#Features/Collectibles/Widget/CollectiblePowerMeter";
import { CollectibleWidgetBadge } from "#Features/Collectibles/Widget/CollectibleWidgetBadge";
import {
  type CollectibleWidgetConfig,
  eCollectibleWidgetState,
} from "#Features/Collectibles/Widget/CollectibleWidgetConfig";
import type { CollectibleWidgetProgressMeter } from "#Features/Collectibles/Widget/CollectibleWidgetProgressMeter";
import { FeatureErrorEventHandler } from "#Features/Common/FeatureErrorEventHandler";
import { FeatureTooltipManager } from "#Features/Common/FeatureTooltipManager";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { FeatureWidget } from "#Features/Common/FeatureWidget";
import { GameUtils } from "#Features/Common/GameUtils";

/** The codes of the view's errors; a feature's view may add its own. */
interface ErrorCodes {
  cantFindButton: number;
  absentTutorialPlayers: number;
  cantFindTutorialLayer: number;
  cantPlayLoopoint: number;
  [name: string]: number;
}

type StateSwitch = (oldState: number) => void;
const TIMER_TOOLTIP = "ae_tooltip_timer";
const { normal, downloading, maintenance, ending, hidden } = eCollectibleWidgetState;

/**
 * The widget of a collectible feature in the corner of the lobby or of a game. Its art is the resource of the feature's
 * widget item. The widget controller loads, places and drives it; features replace its parts in the `Create...` hooks.
 */
export class CollectibleWidgetView extends FeatureWidget {
  m_player: CAEPlayer | null = null;
  /** False from the start of a show to the end of an animated hide. */
  m_hidden = true;
  m_widgetPlayer: CAEPlayer | null = null;
  m_stateHandlers: Map<number, StateSwitch> | null = null;
  m_statesPlayers: Map<number, CAEPlayer> | null = null;
  m_powerMeter: CollectiblePowerMeter | null = null;
  m_badge: CollectibleWidgetBadge | null = null;
  m_progressMeter: CollectibleWidgetProgressMeter | null = null;
  m_tooltipManager: FeatureTooltipManager | null = null;
  m_downloadPercentLabel: CBMFontLabel | null = null;
  readonly m_tapEvent = new JEvent(this);
  /** Raised when the art has played to its end. */
  readonly m_endPlayEvent = new JEvent(this);
  readonly m_errorHandler = new FeatureErrorEventHandler(this);
  readonly errors = {} as ErrorCodes;
  /** Kept, since the feature may be deleted before its widget. */
  readonly #featureTypeId: number;

  constructor(
    readonly m_widgetItem: CCollectibleItem | null,
    readonly m_feature: CCollectibleFeature,
    deriveFromTopWidget: boolean,
    readonly m_config: CollectibleWidgetConfig,
  ) {
    super(deriveFromTopWidget);
    this.#featureTypeId = m_feature.GetFeatureTypeId();
    this.SetName(`CollectibleWidgetView_${this.#featureTypeId}`);
    this.SetAnchorPoint([0.5, 0.5]);
    this.FillErrorsList();
  }

  // Setting up

  /** Returns false when there is no art. */
  Load(): boolean {
    if (!this.m_widgetItem?.proxy) return false;
    const isDevelopment = this.m_config.m_isDevFeatures && !CCommon.Get().IsDistribution();
    const folder = isDevelopment ? this.m_config.m_devFeaturesPath : this.m_widgetItem.GetResourcePath();
    const path = this.GetViewPath(folder);
    if (!new CFile(path).IsExist()) return false;
    this.m_player = new CAEPlayer(path);
    this.AddChild(this.m_player);
    this.SetName(`CollectibleWidgetView_Player_${this.#featureTypeId}`);
    this.m_player.SetOnEndPlay(this, () => this.m_endPlayEvent.RunEvent());
    return this.SetUp();
  }

  GetViewPath(itemResFolderPath: string): string {
    return `${itemResFolderPath}/${FeatureWidget.UseMiniWidget() ? "widget_mini" : "widget"}.xae`;
  }

  SetUp(): boolean {
    this.m_widgetPlayer = this.m_player!.FirstAEPlayer(this.m_config.m_playerName);
    this.SetUpButton();
    this.SetUpStateHandlers();
    this.SetUpStatesPlayers();
    this.SetUpPowerMeter();
    this.SetUpBadge();
    this.SetUpProgressMeter();
    this.SetUpTooltipManager();
    return true;
  }

  SetUpButton() {
    const name = this.m_config.m_buttonName;
    const button = this.m_player!.FirstButton(name);
    if (!button) return this.RunErrorEvent(this.errors.cantFindButton, `Cant find button with name ${name}`);
    button.SetOnPressHandler(this, () => this.OnButtonPress());
    button.SetOnSelectHandler(this, () => this.OnButtonSelect());
    button.SetOnUnSelectHandler(this, () => this.OnButtonUnselect());
  }

  SetUpStateHandlers() {
    this.m_stateHandlers = new Map<number, StateSwitch>([
      [normal, (oldState) => this.SwitchToNormal(oldState)],
      [downloading, (oldState) => this.SwitchToDownloading(oldState)],
      [maintenance, (oldState) => this.SwitchToMaintenance(oldState)],
      [ending, (oldState) => this.SwitchToEnding(oldState)],
      [hidden, (oldState) => this.SwitchToHidden(oldState)],
    ]);
  }

  SetUpStatesPlayers() {
    this.m_statesPlayers = new Map();
    for (const [state, name] of this.m_config.m_statesAEPlayerNames) {
      const player = this.m_player!.FirstAEPlayer(name);
      if (player) this.m_statesPlayers.set(state, player);
    }
  }

  SetUpPowerMeter() {
    this.m_powerMeter = this.CreatePowerMeter(this.#featureTypeId);
    this.AddChild(this.m_powerMeter);
  }

  CreatePowerMeter(featureTypeId: number): CollectiblePowerMeter | null {
    return new CollectiblePowerMeter(this.m_player!, featureTypeId, this.m_config.m_powerMeterConfig);
  }

  SetUpBadge() {
    this.m_badge = this.CreateBadge();
    this.AddChild(this.m_badge);
  }

  CreateBadge(): CollectibleWidgetBadge | null {
    return new CollectibleWidgetBadge(this.m_player!, this.m_feature, this.m_config.m_badgeConfig);
  }

  SetUpProgressMeter() {
    this.m_progressMeter = this.CreateProgressMeter(this.m_player!, this.#featureTypeId);
    this.AddChild(this.m_progressMeter);
  }

  CreateProgressMeter(_resource: CAEPlayer, _featureTypeId: number): CollectibleWidgetProgressMeter | null {
    return null;
  }

  SetUpTooltipManager() {
    const manager = this.CreateTooltipManager();
    if (!manager) return;
    manager.SetCheckShowFunc((tooltipName) => this.CheckShowTooltip(tooltipName));
    for (const name of this.GetTooltipsList()) manager.AddTooltip(name, this.m_player!.FirstAEPlayer(name));
    this.AddChild(manager);
    this.m_tooltipManager = manager;
  }

  CreateTooltipManager(): FeatureTooltipManager | null {
    return new FeatureTooltipManager(`Collectible_${this.#featureTypeId}`);
  }

  // Showing and hiding

  /** Deletes the view; a feature's view may play an ending first, unless `fast` is set. */
  RemoveSelf(_fast = false) {
    this.Delete();
  }

  /** Shows the widget, then its badge and its progress meter. A fast show leaves these two as they are. */
  Show(fast = false) {
    this.SetActive(true);
    this.m_hidden = false;
    this.PlayLoopPoint(this.m_widgetPlayer, "show", fast, () => {
      this.m_progressMeter?.Show(fast);
      if (this.m_badge?.CheckShow()) this.m_badge.Show(fast);
    });
  }

  Hide(fast = false) {
    this.PlayLoopPoint(this.m_widgetPlayer, "hide", fast, () => {
      this.SetActive(false);
      this.m_hidden = true;
    });
    this.m_progressMeter?.Hide(fast);
    this.m_badge?.Hide(fast);
  }

  ShowEligible() {
    this.m_powerMeter?.onEligibilityChanged(true);
    this.m_progressMeter?.onEligibilityChange(true);
  }

  ShowUneligible() {
    this.m_powerMeter?.onEligibilityChanged(false);
    this.m_progressMeter?.onEligibilityChange(false);
  }

  // States, numbered as `eCollectibleWidgetState`

  HandleStateChange(oldState: number, newState: number) {
    this.m_stateHandlers?.get(newState)?.(oldState);
    this.m_badge?.HandleStateChange(newState);
  }

  SwitchToNormal(_oldState: number) {
    this.Show(!this.m_hidden);
    this.#playStates(true, [downloading, "hide"], [maintenance, "hide"], [ending, "hide"]);
  }

  SwitchToDownloading(oldState: number) {
    this.Show(!this.m_hidden);
    const isFast = oldState === eCollectibleWidgetState.none;
    this.#playStates(isFast, [downloading, "show"], [maintenance, "hide"], [ending, "hide"]);
    this.m_downloadPercentLabel = this.GetDownloadPercentLabel();
    this.UpdateOtherResourcesLoadProgress(0);
  }

  SwitchToMaintenance(oldState: number) {
    this.Show(!this.m_hidden);
    const isFast = oldState === eCollectibleWidgetState.none;
    this.#playStates(isFast, [maintenance, "show"], [downloading, "hide"], [ending, "hide"]);
  }

  SwitchToEnding(_oldState: number) {
    this.Show(!this.m_hidden);
    this.#playStates(true, [downloading, "hide"], [maintenance, "hide"], [ending, "show"]);
  }

  SwitchToHidden(_oldState: number) {
    this.Hide();
  }

  #playStates(isFast: boolean, ...parts: [state: number, loopPoint: string][]) {
    for (const [state, loopPoint] of parts) this.PlayLoopPoint(this.GetStatePlayer(state), loopPoint, isFast);
  }

  // Called by the controller and the tooltip manager

  CheckShowTooltip(_tooltipName: string): boolean {
    return !GameUtils.GameIsTournament();
  }

  /** `value` is the place of the bet on the ladder, from 0 to 1. */
  UpdatePowerMeterProgress(value: number, eligible: boolean, isFast = false) {
    this.m_powerMeter?.UpdatePower(value, eligible, isFast);
  }

  ShowPowerMeter() {
    this.m_powerMeter?.Show();
  }

  /** `percent` goes from 0 to 1. */
  UpdateOtherResourcesLoadProgress(percent: number) {
    this.m_downloadPercentLabel?.SetText(`${Math.floor(100 * percent)}%`);
  }

  UpdateBadge(increment?: number, showWin?: boolean, isPurchase?: boolean) {
    this.m_badge?.Update(increment, showWin, isPurchase);
  }

  /** `automatic` is false when the player has asked for the tooltip. */
  ShowTooltip(tooltipName: string, automatic: boolean) {
    this.m_tooltipManager?.ShowTooltip(tooltipName, automatic);
  }

  /** Shows how long the feature still runs; `timeLeft` is in seconds. */
  ShowTooltipTimer(timeLeft: number, automatic: boolean) {
    if (!this.m_tooltipManager || !this.m_player) return;
    const player = this.m_player.FirstAEPlayer(this.GetTooltipTimerPlayerName());
    const label = player?.FirstFontLabel(this.GetTooltipTimerLabelName());
    label?.SetText(`${FeatureUtils.FormatTime(timeLeft, false, false)} left`);
    this.m_tooltipManager.ShowTooltip(TIMER_TOOLTIP, automatic);
  }

  /** A feature's view may play an ending before it calls back. */
  Finalize(finalizeFinishFunc: (() => void) | null = null) {
    finalizeFinishFunc?.();
  }

  /** Shows or hides `player`, a step of a tutorial, in a layer of the widget, which is above the popups meanwhile. */
  ShowTutorialStep(_step: number, layer: string, player: CAEPlayer | null, show: boolean) {
    if (!this.m_player || !player) {
      return this.RunErrorEvent(this.errors.absentTutorialPlayers, "Absent tutorial players");
    }
    const place = this.m_player.FirstLayer(layer);
    if (!place) {
      return this.RunErrorEvent(this.errors.cantFindTutorialLayer, `Cant find tutorial layer : ${layer}`);
    }
    place.ChangeSource(player, engine.ETtype.ET_AEPlayer);
    FeatureUtils.PlayLoopPoint(player, show ? "show" : "hide");
    place.SetAEUpdateAndActive(show);
    const scenes = CCasinoSceneManager.Get();
    if (show) scenes.PlaceWidgetAbovePopUps(this, this.m_config.m_priority);
    else scenes.PlaceWidgetUnderPopUps(this, this.m_config.m_priority);
  }

  /**
   * Plays from the named loop point on to the next one and calls back when it gets there; a fast play is there at once
   * and doesn't call. Returns false, with an error, when it can't play.
   */
  PlayLoopPoint(
    player: CAEPlayer | null | undefined,
    loopPoint: string,
    isFast = false,
    endPlayCallback: (() => void) | null = null,
  ): boolean {
    const fail = (problem: string) => {
      this.RunErrorEvent(this.errors.cantPlayLoopoint, `PlayLoopPoint ${problem}`);
      return false;
    };
    if (!player) return fail(`${loopPoint} - player is nul or undefined!`);
    if (!loopPoint) return fail(`- point name is empty! player: ${player.GetName()}`);
    if (isFast && showPlayed(player, loopPoint)) return true;
    if (!showPart(player, loopPoint)) {
      return fail(`- cant bind point with name ${loopPoint} for player ${player.GetName()}`);
    }
    player.NextLoopPoint();
    if (endPlayCallback) callAtEnd(player, endPlayCallback);
    return true;
  }

  // The button

  OnButtonPress() {
    this.m_tapEvent.RunEvent();
  }

  OnButtonSelect() {}

  OnButtonUnselect() {}

  // Parts and names

  GetTapEvent(): JEvent {
    return this.m_tapEvent;
  }

  GetPowerMeter(): CollectiblePowerMeter | null {
    return this.m_powerMeter;
  }

  GetProgressMeter(): CollectibleWidgetProgressMeter | null {
    return this.m_progressMeter;
  }

  GetStatePlayer(state: number): CAEPlayer | null {
    return this.m_statesPlayers?.get(state) ?? null;
  }

  GetDownloadPercentLabel(): CBMFontLabel | null {
    return this.GetStatePlayer(downloading)?.FirstFontLabel("download") ?? null;
  }

  /** The names of the tooltips; each is drawn by the player of that name. */
  GetTooltipsList(): string[] {
    return [];
  }

  GetTooltipTimerPlayerName(): string {
    return TIMER_TOOLTIP;
  }

  GetTooltipTimerLabelName(): string {
    return "text";
  }

  GetCenterGlobalPos(): Vector {
    return this.m_player?.GetGlobalFromLocalCoord([0, 0]) ?? [0, 0];
  }

  // Errors

  FillErrorsList() {
    const first = engine.EVENT_CUSTOM_PROJECT;
    this.errors.cantFindButton = first + 1;
    this.errors.absentTutorialPlayers = first + 2;
    this.errors.cantFindTutorialLayer = first + 3;
    this.errors.cantPlayLoopoint = first + 4;
  }

  SetErrorHandler(code: number, node: CNode, callback: JEventCallback) {
    this.m_errorHandler.SetErrorHandler(code, node, callback);
  }

  RemoveErrorHandler(code: number, node: CNode) {
    this.m_errorHandler.RemoveErrorHandler(code, node);
  }

  RunErrorEvent(code: number, message: string | null = null) {
    if (message) this.WriteLog(`Error : ${message}`);
    this.m_errorHandler.RunErrorEvent(code, message);
  }

  WriteLog(message: string) {
    engine.LOG(`JS CollectibleWidgetView ${this.#featureTypeId} : ${message}`);
  }
}
