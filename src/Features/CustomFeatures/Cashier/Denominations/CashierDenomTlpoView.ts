import { CCommon } from "#Common/CGameCommon";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playToNext } from "#CorvelFramework/GraphicsLoader/play";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { engine } from "#engine";
import { CTimeLeftComponent } from "#Features/Common/CTimeLeftComponent";
import { inFolder } from "#Features/CustomFeatures/Cashier/artFiles";
import type { DenomConfig } from "#Features/CustomFeatures/Cashier/CashierConfig";
import { ActionId, TIMER_RED_COLOR_THRESHOLD } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { CashierBaseDenomCoinsView } from "#Features/CustomFeatures/Cashier/Denominations/CashierBaseDenomCoinsView";
import { FormatTimeForTlpo } from "#Features/CustomFeatures/Cashier/FormatTimeForTlpo";
import type { KezOption } from "#Features/CustomFeatures/Cashier/Pages/KezOption";
import type { KezTlpo } from "#Features/CustomFeatures/Cashier/Pages/KezTlpo";

/** The personal offer for a limited time, with a countdown and the number of times that it can be bought. */
export class CashierDenomTlpoView extends CashierBaseDenomCoinsView {
  override infoPlateName = "ae_back_info";
  override infoButtonNames = ["btn_info_tlpo", "btn_info_tlpo_long"];
  override maxIconsPerRow = 4;
  override togglingInfoPanelEnabled = false;
  override amountPrefix = "*";
  override clickInCashierActionId = ActionId.ClickInCashierTlpo;
  override purchaseCanceledActionId = ActionId.PurchaseCancelledTlpo;
  override purchaseFailedActionId = ActionId.PurchaseFailedTlpo;
  timeLeftComponent: CTimeLeftComponent | null = null;
  timerLabel: CBMFontLabel | null = null;
  changeColorPlayer: CAEPlayer | null = null;

  /** `player`: the art, which is a part of the strip. */
  constructor(
    screen: CashierScreen,
    player: CAEPlayer | null,
    readonly tlpo: KezTlpo,
    option: KezOption,
    pageType: number,
    denomConfigs?: DenomConfig,
  ) {
    super(screen, null, option, pageType, 0, true, denomConfigs);
    this.player = player;
  }

  override get purchaseTriggerId(): number {
    return this.tlpo.triggerId;
  }

  override get purchaseOfferId(): string {
    return String(this.tlpo.offerId);
  }

  override init(): boolean {
    return super.init() && this._initConfig() && this._initUi();
  }

  override initPlayer(): boolean {
    this.player?.SetName("Cashier_Tlpo");
    return this.player !== null;
  }

  override _initTop(): boolean {
    return true;
  }

  _initConfig(): boolean {
    const { back, title } = this.denomConfigs ?? {};
    if (typeof back === "string") {
      const picture = new CSprite(inFolder(this.screen.path, back));
      this.player!.FirstLayer("ph_tlpo_back")?.ChangeSource(picture, engine.ETtype.ET_Sprite);
    }
    if (typeof title === "string") this.player!.FirstFontLabel("tlpo_name_")?.SetText(title);
    return true;
  }

  _initUi(): boolean {
    const { player, tlpo } = this;
    const layer = (name: string) => player!.FirstLayer(name);
    this.changeColorPlayer = player!.FirstAEPlayer("ae_change_color");
    this.timerLabel = player!.FirstFontLabel("timer_gold_");
    if (this.timerLabel) this.startTimer();

    const isUnlimited = tlpo.isInfinitePurchaseCount();
    if (isUnlimited) for (const claims of player!.FindLayers("claims*")) claims.SetAEUpdateAndActive(false);
    else this.showCount();

    const grid = layer("coins_grid_alignment");
    if (!this.option.findSku(eKezBundleId.Coins)?.amount) {
      grid?.ActivateState("no_coins");
      layer("info_plate")?.ActivateState("no_coins");
    }
    if (!layer("items_grid")?.GetDboxItems().length) grid?.DeleteDboxItem(2);
    grid?.DboxAlignment();

    if (isUnlimited) {
      const bottom = layer("bottom_info");
      bottom?.ActivateState("timer");
      bottom?.ChangeDboxSettings({ align_horizontal: "center" });
      bottom?.DboxAlignment();
    } else layer("claims")?.DboxAlignment();
    this.showInfoButton("long");
    return true;
  }

  /** Shows which purchase would be the next, and how many the offer allows, such as "2/3". */
  private showCount() {
    const { currentPurchaseCount, maxPurchaseCount } = this.tlpo;
    this.player!.FirstFontLabel("claims_")?.SetText(`${currentPurchaseCount + 1}/${maxPurchaseCount}`);
  }

  // The countdown

  private startTimer() {
    const timer = new CTimeLeftComponent();
    this.timeLeftComponent = timer;
    this.AddChild(timer);
    timer.SetTime(this.tlpo.secondsToEnd + CCommon.Get().GetServerTime() + 1);
    timer.timeLeftHasUpdateEvent.AddEventListener(this, () => this._updateTime());
    timer.timeLeftHasEndedEvent.AddEventListener(this, () => this._onFinished());
    timer.Start();
    this._updateTime();
  }

  _updateTime() {
    const { secondsToEnd } = this.tlpo;
    const colour = secondsToEnd > TIMER_RED_COLOR_THRESHOLD ? "default" : "red";
    this.changeColorPlayer?.SetLoopPointByName(colour, true);
    this.timerLabel!.SetText(FormatTimeForTlpo(secondsToEnd));
    for (const name of ["claims", "timer", "bottom_info"]) this.player!.FirstLayer(name)?.DboxAlignment();
  }

  _onFinished() {
    this.player!.FirstAEPlayer("ae_main_denom")?.NextLoopPoint();
  }

  override onReShow() {
    if (this.tlpo.secondsToEnd === 0) {
      this.player!.FirstAEPlayer("ae_main_denom")?.SetLoopPointByName("end_timer", true);
    }
    this.infoPlateActive = false;
    this._createRedBadgeAction(null, true);
    this.showCoinsAtOnce();
    this.priceAnimated = false;
    this._cuttingPrice(null, true);
  }

  // The info button, which becomes a short arrow while the list is open

  override infoPanelPressed() {
    const isOpening = !this.infoPlateActive;
    this.showInfoButton(isOpening ? "short" : "long");
    for (const button of this.infoButtonLayers) {
      playToNext(button.FirstLayer("ae_norm_i"), isOpening ? "i" : "arrow");
      playToNext(button.FirstLayer("ae_press_i"), isOpening ? "arrow" : "i");
    }
    playToNext(this.player!.FirstAEPlayer("ae_red_badge_hiding"), isOpening ? "hide" : "show");
  }

  override _changeInfoBtn(count: number) {
    for (const button of this.infoButtonLayers) {
      for (const arrow of button.FindByName("ae_gold_arrow")) {
        const player = AELayerSource.GetAEPlayer(arrow);
        player?.SetLoopPointByName("amount", true);
        player?.FirstFontLabel("amount_")?.SetText(`+${count}`);
      }
    }
  }

  private showInfoButton(length: "long" | "short") {
    const layer = this.player!.FirstLayer("infoBtns");
    if (layer) AELayerSource.GetAECompitem(layer)?.ActivateState(length);
  }

  /** The layers of the info buttons, up to the first one that the art lacks. */
  private get infoButtonLayers(): AELayer[] {
    const layers = this.infoButtonNames.map((name) => this.player!.FirstLayer(name));
    const missing = layers.indexOf(null);
    return layers.slice(0, missing < 0 ? layers.length : missing) as AELayer[];
  }

  /** Counts the purchase: the offer may be sold out now. The player may have left the store meanwhile. */
  override _onPurchaseDeferredHandler() {
    super._onPurchaseDeferredHandler();
    const { tlpo } = this;
    if (tlpo.isInfinitePurchaseCount()) return;
    tlpo.json.currentPurchaseCount++;
    if (!tlpo.isActive()) this.screen.feature.mainScreen?.Close();
    else if (this.proxy) this.showCount();
  }

  override addTrackingInfo(record: Record<string, unknown>) {
    super.addTrackingInfo(record);
    record.offerId = this.tlpo.offerId;
    record.offerTemplateId = this.tlpo.offerTemplateId;
  }
}
