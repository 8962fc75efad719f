import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";
import { JPromise } from "#CorvelFramework/JPromise";

/**
 * Starts what follows a bought SKU, such as free spins in their game: when the popup of the purchase closes, or at the
 * end of a purchase without one. It is only called for SKUs in "skuIds" of the configuration "after_purchase_flow".
 */
export class RunFlowSkuDelegate extends SkuDelegateBase {
  /** Features may call this to gather rewards first; the client itself doesn't. */
  accumulate(_data: RewardRecord) {}

  /** `priority` is the SKU's place in the order, from 1. The promise has to settle: the next reward waits for it. */
  runUICommand(_data: RewardRecord, _priority: number): JPromise {
    return JPromise.resolve(this);
  }
}
