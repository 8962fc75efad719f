import { CCommon } from "#Common/CGameCommon";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { type KezAsset, KezAssetsManager } from "#KEZ/KezAssetsManager";

const ASSET_KEY = "InAppPromoTimer";
const ASSET_ITEM_NAME = "timer";
const HURRY_UP_THRESHOLD_SEC = FeatureUtils.SECONDS_IN_ONE_HOUR;
const DAYS_ONLY_THRESHOLD = 100;

/**
 * The countdown of an in-app message, whose art is downloaded. In the last hour it turns red: the label
 * "timer_red" takes the place of "timer", and the player "ae_timer" plays its next part.
 */
export class PromoInAppTimerComponent {
  /** When the countdown ends, in seconds of server time. */
  readonly countdownTimer: number;
  player: CAEPlayer | null = null;
  timerLabel: CBMFontLabel | null = null;
  hurryUp = false;
  readonly onCompleteEvent: JEvent;

  constructor(
    readonly placeholder: CSprite,
    endInMilliseconds: number,
  ) {
    this.countdownTimer = endInMilliseconds / 1000;
    this.onCompleteEvent = new JEvent(placeholder);
  }

  init() {
    if (this.#timeLeft > 0) this.getAssets();
  }

  getAssets() {
    const successCb = (asset: KezAsset | null) => this.onResourcesReady(asset);
    const callbacks = { successCb, failCb: () => {} };
    KezAssetsManager.GetAssetById(ASSET_KEY, this.placeholder, callbacks, engine.eDownloadPriority.eDP_High, true);
  }

  onResourcesReady(asset: KezAsset | null) {
    const path = asset?.items?.find(({ name }) => name === ASSET_ITEM_NAME)?.path;
    if (!path) return;
    this.player = new CAEPlayer(`${path}/promo_timer.xae`);
    this.player.SetAutoDelete(true);
    this.placeholder.AddChild(this.player);
    this.timerLabel = this.player.FirstFontLabel("timer");
    if (!this.timerLabel) return;
    this.player.NextLoopPoint();
    this.runTimer();
  }

  runTimer() {
    this.updateTimer();
    GlobalTimer.Get().subscribe(
      this.countdownTimer,
      this.player!,
      () => this.updateTimer(),
      () => this.onComplete(),
    );
  }

  updateTimer() {
    const timeLeft = this.#timeLeft;
    if (timeLeft < HURRY_UP_THRESHOLD_SEC && !this.hurryUp) {
      this.hurryUp = true;
      this.player!.FirstAEPlayer("ae_timer")?.NextLoopPoint();
      this.timerLabel = this.player!.FirstFontLabel("timer_red") ?? this.timerLabel;
    }
    if (timeLeft >= 0) this.timerLabel!.SetText(this.formatTime(timeLeft));
  }

  onComplete() {
    this.onCompleteEvent.RunEvent();
    SAFE_DELETE_NODE(this.player);
    this.player = null;
  }

  /** Called before the scene is deleted: plays the last part of the countdown's art. */
  onDelete() {
    const { player } = this;
    if (!player?.proxy) return;
    if (this.timerLabel) player.NextLoopPoint();
    else player.Delete();
  }

  formatTime(timeLeft: number): string {
    const seconds = Math.max(0, Math.floor(timeLeft));
    const days = Math.floor(seconds / FeatureUtils.SECONDS_IN_ONE_DAY);
    if (days >= DAYS_ONLY_THRESHOLD) return String(days);
    return FeatureUtils.FormatTime(seconds, false, false, false, {
      onlyDaysAfter: DAYS_ONLY_THRESHOLD,
      delimiter: " ",
      showZeroZero: true,
      isZeroMinutesWithSeconds: true,
    });
  }

  get #timeLeft(): number {
    return this.countdownTimer - CCommon.Get().GetServerTime();
  }
}
