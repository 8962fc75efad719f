import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { playerOf } from "#CorvelFramework/GraphicsLoader/play";
import { engine } from "#engine";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { CoinsTabIcon } from "#Features/CustomFeatures/Cashier/BottomLine/CoinsTabIcon";
import type { MainScreen } from "#Features/CustomFeatures/Cashier/MainScreen";
import type { CashierKezManager } from "#Features/CustomFeatures/Cashier/Pages/CashierKezManager";
import { eEVENT } from "#JEventsIds";

/** What the subscription programme leaves in the storage that features share. */
export interface VespritData {
  isMMActive?: boolean;
  isSubscribed?: boolean;
  /** Percents on top of a purchase, by the ids of buy triggers. */
  triggers?: Record<string, number>;
}

/** Shows subscribers what they get on top of their coins, and leads everybody to the programme. */
export class CashierVespritIcon extends CoinsTabIcon {
  constructor(
    dboxLayer: AELayer,
    readonly vespritData: VespritData,
    kezManager: CashierKezManager,
    readonly screen: MainScreen,
    transitionTime: number,
  ) {
    super(dboxLayer, kezManager, transitionTime);
    this._init();
  }

  override _init() {
    this.iconLayer = this.dboxLayer.FirstLayer("ae_icon_2");
    const player = playerOf(this.iconLayer);
    if (!player) return;
    const { isSubscribed, triggers } = this.vespritData;
    const triggerId = engine.eBuyTrigger.eBT_default;
    player.GetCompitem()?.ActivateState(isSubscribed ? "unlocked,percent" : "locked");
    const percent = isSubscribed ? triggers?.[triggerId] : undefined;
    if (percent !== undefined) player.FirstFontLabel("vesprit_percent_")?.SetText(`${percent}%`);

    const button = player.FirstButton(isSubscribed ? "btn_unlocked_vesprit" : "btn_locked_vesprit");
    button?.SetOnPressHandler(player, () => {
      this.screen.feature.PlaySound("cashierredesign_generic_click");
      this.screen.setDisablePromoPopupsOnClose();
      FeaturesMMTools.Get().RunFeatureMMToolsEvents(eEVENT.EVENT_CASHIER_INIT, { button, triggerId });
    });
  }
}
