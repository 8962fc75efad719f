/*
 * Shows a percentage that depends on the tab, both on the icon and in its tooltip. `_init` only
 * finds the art and connects the button; the numbers arrive when the action from `changeTab` runs.
 * The tooltip opens on a press, or through `introduceTooltip` after `onAllAnimationsEnded`.
 */
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import type { JEvent } from "#CorvelFramework/JEvent";
import { CashierBottomIconBase } from "#Features/CustomFeatures/Cashier/BottomLine/CashierBottomIconBase";
import { CashierVIPTooltip } from "#Features/CustomFeatures/Cashier/BottomLine/CashierVIPTooltip";
import { introduceTooltip } from "#Features/CustomFeatures/Cashier/BottomLine/introduceTooltip";
import type { CashierConfig } from "#Features/CustomFeatures/Cashier/CashierConfig";
import { TOOLTIP_CONFIG_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { MainScreen } from "#Features/CustomFeatures/Cashier/MainScreen";
import type { CashierKezManager } from "#Features/CustomFeatures/Cashier/Pages/CashierKezManager";

/** Shows VIP players what they get on top of a purchase, on each tab. */
export class CashierVIPIcon extends CashierBottomIconBase {
  label: CBMFontLabel | null = null;
  tooltip: CashierVIPTooltip | null = null;

  constructor(
    readonly screen: MainScreen,
    readonly dboxLayer: AELayer,
    readonly kezManager: CashierKezManager,
    readonly path: string,
    readonly config: CashierConfig | null,
    readonly onAllAnimationsEnded: JEvent,
  ) {
    super();
    this._init();
  }

  override _init() {
    const layer = this.dboxLayer.FirstLayer("ae_icon_3");
    if (!layer) return;
    const labelLayer = layer.FirstLayer("vip_amount_");
    // May be null, and then the icon goes on without its number while the tooltip still works.
    this.label = labelLayer && AELayerSource.GetBMFontLabel(labelLayer);
    this.tooltip = new CashierVIPTooltip(this.path, layer.FirstLayer("ph_vip_tooltip"));

    const buttonLayer = layer.FirstLayer("btn_vip_plus");
    const button = buttonLayer && AELayerSource.GetButton(buttonLayer);
    // Without a button, the listener below isn't added either, so this class never opens the
    // tooltip.
    if (!button) return;
    button.SetOnPressHandler(this.dboxLayer, () => {
      this.screen.feature.PlaySound("cashierredesign_generic_click");
      this.tooltip!.show();
    });
    this.onAllAnimationsEnded.AddDisposableEventListener(this.dboxLayer, () => this.onShowAfterSequence());
  }

  onShowAfterSequence() {
    introduceTooltip(this.tooltip, "showVIPTooltip", TOOLTIP_CONFIG_NAME);
  }

  override changeTab(paymentPageType: number): CAction {
    return new CActionRunEvent(this.dboxLayer, () => {
      // Any type other than `cashierPPType` counts as gems, for the percentage as well as for the
      // tooltip's picture.
      const isCoins = paymentPageType === this.kezManager.cashierPPType;
      const percent = this.percentOf(isCoins);
      this.label?.SetText(`${percent}%`);
      this.tooltip?.change(percent, isCoins);
    });
  }

  /**
   * Takes the configured percentage if it is a number above 0 and up to 100, and otherwise 20 for
   * coins or 10 for gems. With `vipCoinsPercent` at 150, coins show 20%; with 12.5, they show
   * 12.5%.
   */
  private percentOf(isCoins: boolean): number {
    const percent = isCoins ? this.config?.vipCoinsPercent : this.config?.vipGemsPercent;
    if (typeof percent === "number" && percent > 0 && percent <= 100) return percent;
    return isCoins ? 20 : 10;
  }
}
