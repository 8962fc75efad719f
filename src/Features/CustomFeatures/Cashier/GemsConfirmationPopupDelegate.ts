import { ConfirmationPopupSkuDelegate } from "#Common/SkuDelegates/ConfirmationPopupSkuDelegate";
import type { JPromise } from "#CorvelFramework/JPromise";
import type { CashierFeature } from "#Features/CustomFeatures/Cashier/CashierFeature";

/** Shows VIP players who bought gems in the store what they got on top. */
export class GemsConfirmationPopupDelegate extends ConfirmationPopupSkuDelegate {
  constructor(readonly feature: CashierFeature) {
    super();
  }

  override isSupported(): boolean {
    return true;
  }

  override onClosed(data: any, skuDetails: any = null): JPromise {
    if (this.feature.mainScreen) this.feature.showVipInboxSlider();
    return super.onClosed(data, skuDetails);
  }
}
