import type { RewardRecord, SkuDetail } from "#Common/Purchases/rewardRecords";
import { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";
import { JPromise } from "#CorvelFramework/JPromise";

/** What happens around the popup that confirms the purchase of a SKU. */
export class ConfirmationPopupSkuDelegate extends SkuDelegateBase {
  /** The popup asks nothing else of a delegate that says no. */
  isSupported(): boolean {
    return false;
  }

  /** The player has pressed the popup's button; it is on its way out. */
  onClicked() {}

  /** `data` is the reward, `bundleDetails` what the purchase said of it. The popup waits for the promise to settle. */
  onClosed(_data: RewardRecord, _bundleDetails?: SkuDetail | null): JPromise {
    return JPromise.resolve(this);
  }
}
