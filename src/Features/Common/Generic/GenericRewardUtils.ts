import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardWithType } from "#Features/Common/Generic/GenericRewardData";

export function transformToRewardWithType(rewards: readonly SkuAssetResolveData[], type: RewardType): RewardWithType[] {
  return rewards.map((data) => new RewardWithType(data, type));
}

/**
 * Merges the rewards of each SKU in `mergeSkuIds` into the last one of that SKU, and moves it to the end of the list.
 * If its type is `startType`, it takes over another type from the nearest merged reward that has one.
 */
export function mergeRewards(
  entries: RewardWithType[],
  mergeSkuIds: readonly number[],
  startType: RewardType = RewardType.Regular,
): RewardWithType[] {
  const merged = new Map<number, RewardWithType>();
  for (let place = entries.length - 1; place >= 0; place--) {
    const entry = entries[place]!;
    const { skuId } = entry.data;
    if (!mergeSkuIds.includes(skuId)) continue;
    entries.splice(place, 1);
    const last = merged.get(skuId);
    if (!last) {
      merged.set(skuId, entry);
      continue;
    }
    last.data.addData(entry.data);
    if (last.type === startType) last.type = entry.type;
  }
  return [...entries, ...merged.values()];
}
