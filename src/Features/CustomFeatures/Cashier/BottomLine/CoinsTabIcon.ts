import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSimultaneously } from "#CorvelFramework/Actions/CActionSimultaneously";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CashierBottomIconBase } from "#Features/CustomFeatures/Cashier/BottomLine/CashierBottomIconBase";
import type { CashierKezManager } from "#Features/CustomFeatures/Cashier/Pages/CashierKezManager";

/** An icon that leaves the bar while the gems are shown. */
export abstract class CoinsTabIcon extends CashierBottomIconBase {
  /** The item of the bar that holds the icon. */
  iconLayer?: AELayer | null;
  isVisible = true;

  constructor(
    readonly dboxLayer: AELayer,
    readonly kezManager: CashierKezManager,
    /** Seconds that the bar takes to make room. */
    readonly transitionTime: number,
  ) {
    super();
  }

  override changeTab(paymentPageType: number): CAction {
    const change = new CActionRunEvent(this.dboxLayer, () => {
      this.isVisible = paymentPageType !== this.kezManager.gemsShopPPType;
      const number = this.iconLayer?.GetSettings().DBOX_element?.Number ?? -1;
      if (this.isVisible) this.dboxLayer.ShowDboxItemAnimated(number);
      else this.dboxLayer.HideDboxItemAnimated(number);
    });
    return new CActionSimultaneously([change, new CActionWaiting(this.transitionTime)]);
  }
}
