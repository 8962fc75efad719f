import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { RunFlowListener } from "#Common/RunFlowListener";
import { RunFlowSkuDelegate } from "#Common/SkuDelegates/RunFlowSkuDelegate";
import { JPromise } from "#CorvelFramework/JPromise";

/** Has the engine open the pick game after picks were bought. */
export class KVORRunFlowSkuDelegate extends RunFlowSkuDelegate {
  override runUICommand({ skuId }: RewardRecord, priority: number): JPromise {
    RunFlowListener.Run(skuId, priority);
    return JPromise.resolve(this);
  }
}
