import { type RewardRecord, skuDataOf } from "#Common/Purchases/rewardRecords";
import { recordsIn } from "#CorvelFramework/Utils/records";
import type { SkuDetail } from "#servers/purchases";

/** Matches the rewards of a bundle with what the servers have granted. Doesn't change the given records. */
export class PurchaseConfirmationUtils {
  /**
   * The rewards that the player got. Each takes the first detail of its SKU that is left. Without any details nothing
   * is known to be missing, so all rewards count.
   */
  static filterRewardByBundle(rewards: readonly RewardRecord[], skuDetails: readonly SkuDetail[]): RewardRecord[] {
    const left = [...skuDetails];
    const paired = PurchaseConfirmationUtils.applyPresentationRewards(rewards).map(({ data, ...record }) => {
      const place = left.findIndex((detail) => detail.skuId === record.skuId);
      const detail = place < 0 ? null : left.splice(place, 1)[0]!;
      const reward = { ...record, skuData: record.skuData ?? data };
      return {
        detail,
        reward: detail ? { ...reward, rewardResult: detail.rewardResult, rewarded: detail.rewarded } : reward,
      };
    });
    return paired.filter(({ detail }) => !skuDetails.length || detail?.rewarded).map(({ reward }) => reward);
  }

  /** The rewards, followed by the further ones that they list in their `presentation`. */
  static applyPresentationRewards(rewards: readonly RewardRecord[]): RewardRecord[] {
    const parts = rewards.map((record) => skuDataOf(record)?.presentation?.rewards);
    return [...rewards, ...(parts.flatMap(recordsIn) as RewardRecord[])];
  }
}
