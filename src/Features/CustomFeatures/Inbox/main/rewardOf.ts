import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { claimedAmount } from "#Common/SkuDelegates/claimedAmount";
import { recordsIn } from "#CorvelFramework/Utils/records";
import type { Reward } from "#Features/Common/Shooting/creditRewards";
import { GiftRewardStatus } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { ClaimAnswer, InboxSku } from "#servers/inbox";

const { Coins, MysteryGift } = eKezBundleId;

/** Turns an item that the servers have granted into a `Reward` for the player's balance. */
export const rewardOf = (sku: InboxSku): Reward => ({
  skuId: sku.id === MysteryGift ? Coins : sku.id,
  amount: claimedAmount(sku),
});

/** All rewards that were granted with one envelope. Its delegate only shows the first. */
export function grantedBy(answer: ClaimAnswer | null): InboxSku[] {
  const skus = answer?.skuList ?? (answer?.sku && [answer.sku]);
  return recordsIn(skus).filter(({ rewardStatus }) => rewardStatus === GiftRewardStatus.REWARDED);
}
