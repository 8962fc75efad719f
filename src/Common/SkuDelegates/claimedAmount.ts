import type { InboxSku } from "#servers/inbox";

/** Returns how much of an item the player has got. The answer to a claim may lack `rewardObject`. */
export const claimedAmount = ({ rewardObject, data }: InboxSku): number =>
  Number(rewardObject?.amount ?? data?.amount) || 0;
