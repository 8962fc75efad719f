import type { InboxSku } from "#Common/SkuDelegates/inboxTypes";
import type { Reward } from "#Features/Common/Shooting/creditRewards";

/** What the servers have granted, as the player's balance takes it. */
export const rewardOf = ({ id, data, rewardObject }: InboxSku): Reward => ({
  skuId: id,
  amount: rewardObject?.amount ?? data?.amount,
});
