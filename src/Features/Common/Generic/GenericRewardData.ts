import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { mergeRewards, transformToRewardWithType } from "#Features/Common/Generic/GenericRewardUtils";

/** One reward, and whom it is for. */
export class RewardWithType {
  constructor(
    readonly data: SkuAssetResolveData,
    public type: RewardType,
  ) {}
}

/** Rewards by their type, the types in the order in which they came. Lists and records aren't copied. */
export class RewardsTypeData {
  rewards = new Map<RewardType, SkuAssetResolveData[]>();

  /** How many types there are; one without rewards counts, too. */
  get size(): number {
    return this.rewards.size;
  }

  get lengthAllElements(): number {
    return [...this.rewards.values()].flat().length;
  }

  /** Replaces the rewards of the type. */
  add(rewards: SkuAssetResolveData[], type: RewardType = RewardType.Regular) {
    this.rewards.set(type, rewards);
  }

  addElement(reward: SkuAssetResolveData, type: RewardType = RewardType.Regular) {
    const rewards = this.rewards.get(type);
    if (rewards) rewards.push(reward);
    else this.add([reward], type);
  }

  get(type: RewardType): SkuAssetResolveData[] {
    return this.rewards.get(type) ?? [];
  }

  has(type: RewardType): boolean {
    return this.rewards.has(type);
  }

  keys(): RewardType[] {
    return [...this.rewards.keys()];
  }

  empty(): boolean {
    return this.size === 0;
  }

  clear() {
    this.rewards.clear();
  }

  /** All rewards but those of `excludedTypes`. Merging by `mergeSkuIds` changes the records, so do that only once. */
  getSeparatedRewards(
    excludedTypes: readonly RewardType[] = [],
    mergeSkuIds: readonly number[] = [],
    startType: RewardType = RewardType.Regular,
  ): RewardWithType[] {
    const types = this.keys().filter((type) => !excludedTypes.includes(type));
    const rewards = types.flatMap((type) => this.getTransformedRewards(type));
    return mergeSkuIds.length ? mergeRewards(rewards, mergeSkuIds, startType) : rewards;
  }

  getTransformedRewards(type: RewardType): RewardWithType[] {
    return transformToRewardWithType(this.get(type), type);
  }
}
