import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { MetaItemParams } from "#Features/Common/MetaItem/MetaItemParams";
import { RewardCreator } from "#Features/Common/MetaItem/RewardCreator";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import { InboxRewardItem } from "#Features/CustomFeatures/Inbox/main/Rewards/InboxRewardItem";
import { RewardItemWithDescription } from "#Features/CustomFeatures/Inbox/main/Rewards/RewardItemWithDescription";

export class InboxRewardCreatorInstance extends RewardCreator {
  override _createDefault(data: SkuAssetResolveData): RewardItem {
    return new InboxRewardItem(this.getTemplate(data));
  }
}

/** Makes the rewards of an offer as the inbox shows them. */
export class InboxRewardCreatorImp {
  private readonly creator = new InboxRewardCreatorInstance();

  /** Returns a reward that shows nothing until its `init` is called. */
  create(data: SkuAssetResolveData | MetaItemParams): RewardItemWithDescription {
    return new RewardItemWithDescription(this.creator.create(data));
  }
}

export const InboxRewardCreator = new InboxRewardCreatorImp();
