import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { type CAEPlayer, GetAeLayerSource } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playOn, playToNext } from "#CorvelFramework/GraphicsLoader/play";
import { JEvent } from "#CorvelFramework/JEvent";
import { restartTimer } from "#CorvelFramework/Utils/restartTimer";
import { engine } from "#engine";
import type { CollectiblePowerMeterConfig } from "#Features/Collectibles/Widget/CollectibleWidgetConfig";

export const eShowState = { none: 0, showing: 1, show: 2, hiding: 3, hide: 4 } as const;

/**
 * The panel of a collectible widget that shows how high the bet stands on the player's ladder and whether it qualifies
 * for the feature. It hides by itself a little after it was shown. Without its art it does nothing.
 */
export class CollectiblePowerMeter extends CNode {
  readonly m_player: CAEPlayer | null;
  m_showState: number = eShowState.none;
  readonly m_actionAutoHide = new CActionSequence(false);
  /** Raised when a show or a hide is complete. */
  readonly OnShow = new JEvent(this);
  readonly OnHide = new JEvent(this);
  m_progressLayers: AELayer[] = [];
  m_progressActions: CAction[] = [];
  m_uneligibleLayers: CAEPlayer[] = [];
  m_maxBetPlayer: CAEPlayer | null = null;
  m_maxBetPlaceholder: CSprite | null = null;
  m_changeBetPlayer: CAEPlayer | null = null;
  m_changeBetPlaceholder: CSprite | null = null;

  /** `player` is the composition of the whole widget. */
  constructor(
    player: CAEPlayer,
    featureTypeId: number,
    readonly m_config: CollectiblePowerMeterConfig,
  ) {
    super();
    this.SetName(`CollectiblePowerMeter_${featureTypeId}`);
    this.AddAction(this.m_actionAutoHide);
    this.m_player = player.FirstAEPlayer(m_config.m_playerName);
    if (this.m_player) this.#findParts(this.m_player);
    else this.WriteLog(`Error - did not found AEPlayer inside resources! Name: ${m_config.m_playerName}`);
  }

  #findParts(player: CAEPlayer) {
    const config = this.m_config;
    for (const name of config.m_progressLayerNames) {
      const layer = player.FirstLayer(name);
      if (layer) this.m_progressLayers.push(layer);
      else this.WriteLog(`Error - did not found progress layer: ${name}. Check power meter config!`);
    }
    for (const name of config.m_uneligibleLayerNames) {
      const look = player.FirstAEPlayer(name);
      if (look) this.m_uneligibleLayers.push(look);
      else this.WriteLog(`Error - did not found uneligible layer: ${name}. Check power meter config!`);
    }
    this.m_maxBetPlayer = takePlayer(player.FirstLayer(config.m_maxBetPlayerName));
    this.m_maxBetPlaceholder = player.FirstSprite(config.m_maxBetPlaceholderName);
    this.m_changeBetPlayer = takePlayer(player.FirstLayer(config.m_changeBetPlayerName));
    this.m_changeBetPlaceholder = player.FirstSprite(config.m_changeBetPlaceHolderName);
  }

  // Hooks

  /** Shows the panel. Overrides may call `finishCallback` later, when an animation has ended. */
  onShow(finishCallback: () => void) {
    playToNext(this.m_player, "show");
    finishCallback();
  }

  onHide(finishCallback: () => void) {
    playToNext(this.m_player, "hide");
    finishCallback();
  }

  onMaxBet() {
    this.PlayAutodeleteAnimation(this.m_maxBetPlayer, this.m_maxBetPlaceholder);
  }

  onChangeBet() {
    this.PlayAutodeleteAnimation(this.m_changeBetPlayer, this.m_changeBetPlaceholder);
  }

  /** The art names its loop points the other way round: "noeligible" leads to the look of a bet that qualifies. */
  onEligibilityChanged(eligible: boolean) {
    for (const player of this.m_uneligibleLayers) playToNext(player, eligible ? "noeligible" : "eligible");
  }

  // Showing and hiding

  SetState(state: number) {
    if (state >= eShowState.none && state <= eShowState.hide) this.m_showState = state;
  }

  Show() {
    if (!this.m_player) return;
    if (this.m_showState === eShowState.showing || this.m_showState === eShowState.show) {
      this.WriteLog("Already in show state");
    } else {
      this.SetState(eShowState.showing);
      this.onShow(() => this.#finish(eShowState.showing, eShowState.show, "showing", this.OnShow));
    }
    this.AddAutoHideAction(this.m_config.m_autoHideDelay);
  }

  Hide(isFast = false) {
    if (!this.m_player) return;
    if (isFast && this.m_showState !== eShowState.hide) {
      this.SetState(eShowState.hide);
      this.m_player.RemoveHandler(this);
      this.m_player.Replay();
      this.OnHide.RunEvent();
    } else if (this.m_showState === eShowState.hiding || this.m_showState === eShowState.hide) {
      this.WriteLog("Already in hide state");
    } else {
      this.SetState(eShowState.hiding);
      this.onHide(() => this.#finish(eShowState.hiding, eShowState.hide, "hiding", this.OnHide));
    }
  }

  #finish(from: number, to: number, name: string, event: JEvent) {
    if (this.m_showState !== from) {
      this.WriteLog(`Error, wrong state ${this.m_showState} when finish ${name} anim`);
      return;
    }
    this.SetState(to);
    event.RunEvent();
  }

  /** Hides the panel after `delay` seconds, in place of the hide that was due before. */
  AddAutoHideAction(delay: number) {
    restartTimer(this.m_actionAutoHide, delay, this, () => this.Hide());
  }

  // The bet

  /** `percent` is the place of the bet on the ladder, from 0 to 1. */
  UpdatePower(percent: number, eligible: boolean, isFast = false) {
    if (!this.m_player) return;
    this.AnimateProgress(percent, isFast);
    if (isFast) return;
    if (percent >= 1) this.onMaxBet();
    else if (eligible) this.onChangeBet();
  }

  AnimateProgress(percent: number, isFast = false) {
    for (const action of this.m_progressActions) action.Delete();
    this.m_progressActions = [];
    for (const layer of this.m_progressLayers) {
      const action = isFast ? this.SetProgressBar(layer, percent) : this.MoveProgressBarTo(layer, percent, 0.3);
      if (action) this.AddProgressAnimAction(action);
    }
  }

  AddProgressAnimAction(action: CAction) {
    this.m_progressActions.push(action);
    action.SetOnDeleteHandler(this, () => {
      this.m_progressActions = this.m_progressActions.filter((other) => other !== action);
    });
  }

  /** Each of these three starts the movement that it returns, or returns null when it can't move the bar. */
  SetProgressBar(layer: AELayer | null, percent: number): CAction | null {
    if (!this.#checkLayer("SetProgressBar", layer)) return null;
    if (!this.#checkPercent("SetProgressBar> error - wrong percent value", percent)) return null;
    return run(layer, AELayer.ActionRewindTo(layer, timeOf(layer, percent), 0.001));
  }

  MoveProgressBar(layer: AELayer | null, fromPercent: number, toPercent: number, time = 0, speed = 0): CAction | null {
    if (!this.#checkLayer("MoveProgressBar", layer)) return null;
    if (!this.#checkPercent("MoveProgressBar> error - wrong start percent value", fromPercent)) return null;
    if (!this.#checkPercent("MoveProgressBar> error - wrong end percent value", toPercent)) return null;
    return run(layer, AELayer.ActionRewind(layer, timeOf(layer, fromPercent), timeOf(layer, toPercent), time, speed));
  }

  MoveProgressBarTo(layer: AELayer | null, toPercent: number, time = 0, speed = 0): CAction | null {
    if (!this.#checkLayer("MoveProgressBarTo", layer)) return null;
    if (!this.#checkPercent("MoveProgressBarTo> error - wrong end percent value", toPercent, "")) return null;
    return run(layer, AELayer.ActionRewindTo(layer, timeOf(layer, toPercent), time, speed));
  }

  #checkLayer(operation: string, layer: AELayer | null): layer is AELayer {
    if (!layer) this.WriteLog(`${operation}> error - layer is empty.`);
    return Boolean(layer);
  }

  #checkPercent(complaint: string, percent: number, comma = ","): boolean {
    const isRight = percent >= 0 && percent <= 1;
    if (!isRight) this.WriteLog(`${complaint} ${percent}${comma} must be >= 0.0 or <= 1.0.`);
    return isRight;
  }

  /** Plays a copy of `player` in the placeholder: several may play at a time. Without a placeholder, plays `player`. */
  PlayAutodeleteAnimation(player: CAEPlayer | null, placeholder: CSprite | null) {
    if (!player) return;
    if (!placeholder) {
      player.Replay();
      player.NextLoopPoint();
      return;
    }
    const copy = player.GetCopy();
    placeholder.AddChild(copy);
    playOn(copy, () => copy.Delete());
  }

  WriteLog(message: string) {
    engine.LOG(`JS ${this.GetName()} : ${message}`);
  }
}

/** Returns the player that a layer shows, and stops the layer from advancing with its composition. */
function takePlayer(layer: AELayer | null): CAEPlayer | null {
  layer?.SetAEUpdate(false);
  return layer && (GetAeLayerSource(layer, engine.ETtype.ET_AEPlayer) as CAEPlayer | null);
}

/** The time on the timeline of a bar at which it is `percent` full, from 0 to 1. */
function timeOf(layer: AELayer, percent: number): number {
  return layer.GetOutPoint() * percent;
}

function run(layer: AELayer, movement: CAction): CAction {
  layer.SetAEUpdate(false);
  layer.AddAction(movement);
  return movement;
}
