import { type RewardRecord, skuDataOf } from "#Common/Purchases/rewardRecords";
import { RunFlowSkuDelegate } from "#Common/SkuDelegates/RunFlowSkuDelegate";
import type { CUICommand } from "#Common/UICommand/CUICommand";
import { CUICommandManager } from "#Common/UICommand/CUICommandManager";
import { JPromise } from "#CorvelFramework/JPromise";
import { MetaItemDeliveryType } from "#Features/Common/MetaItem/MetaItemConstants";

/** Queues a command for each reward that is delivered at once. The engine runs it when the interface can take it. */
export abstract class CommandRunFlowSkuDelegate extends RunFlowSkuDelegate {
  /** The engine's rules (`eUIR_...`) for when the command may run. */
  protected abstract get rules(): number[];

  protected abstract makeCommand(data: RewardRecord): CUICommand;

  override runUICommand(data: RewardRecord | null, priority: number): JPromise {
    const skuData = data && skuDataOf(data);
    const isInstant = (skuData?.deliveryTypeId || MetaItemDeliveryType.Instant) === MetaItemDeliveryType.Instant;
    if (data && skuData && isInstant) {
      this.createCommand({ ...data, rewardResult: data.rewardResult ?? skuData }, priority);
    }
    return JPromise.resolve(this);
  }

  createCommand(data: RewardRecord, priority: number) {
    const command = this.makeCommand(data);
    command.SetPriority(priority);
    for (const rule of this.rules) command.AddRule(rule);
    CUICommandManager.Get().AddCommand(command);
  }
}
