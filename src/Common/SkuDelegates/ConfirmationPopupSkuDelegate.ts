import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";
import { JPromise } from "#CorvelFramework/JPromise";
import type { SkuDetail } from "#servers/purchases";

/** Acts when the popup that confirms the purchase of a SKU closes, or at the end of a purchase without a popup. */
export class ConfirmationPopupSkuDelegate extends SkuDelegateBase {
  /** If false, the popup calls nothing else of the delegate. */
  isSupported(): boolean {
    return false;
  }

  /** Called when the player has pressed the popup's button, as the popup begins to close. */
  onClicked() {}

  /** `data` is the reward, `bundleDetails` what the servers say of it. The popup may wait for the promise. */
  onClosed(_data: RewardRecord, _bundleDetails?: SkuDetail | null): JPromise {
    return JPromise.resolve(this);
  }
}
