import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { InboxSku } from "#Common/SkuDelegates/inboxTypes";
import { recordsIn } from "#CorvelFramework/Utils/records";
import type { Reward } from "#Features/Common/Shooting/creditRewards";
import { GiftRewardStatus } from "#Features/CustomFeatures/Inbox/main/InboxConstants";

const { Coins, MysteryGift } = eKezBundleId;

/** What the servers have granted, as the player's balance takes it. */
export const rewardOf = ({ id, data, rewardObject }: InboxSku): Reward => ({
  skuId: id === MysteryGift ? Coins : id,
  amount: rewardObject?.amount ?? data?.amount,
});

/** All that has been granted with one envelope. Its delegate only shows the first of it. */
export function grantedBy(answer: { skuList?: InboxSku[]; sku?: InboxSku } | null): InboxSku[] {
  const skus = answer?.skuList ?? (answer?.sku && [answer.sku]);
  return recordsIn(skus).filter(({ rewardStatus }) => rewardStatus === GiftRewardStatus.REWARDED);
}
