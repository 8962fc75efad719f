import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";
import { JPromise } from "#CorvelFramework/JPromise";

/**
 * What a bought SKU starts when the confirmation has closed, such as free spins in their game. Only SKUs that the servers
 * name get a turn: "skuIds" of the configuration "after_purchase_flow".
 */
export class RunFlowSkuDelegate extends SkuDelegateBase {
  /** For features that want to gather rewards first; the client itself doesn't call it. */
  accumulate(_data: RewardRecord) {}

  /** `priority` counts from 1. The next reward follows when the promise settles, so it must. */
  runUICommand(_data: RewardRecord, _priority: number): JPromise {
    return JPromise.resolve(this);
  }
}
