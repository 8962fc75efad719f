import { AnyCardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/AnyCardSkuDelegate";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxItemType } from "#Common/SkuDelegates/inboxTypes";

// Rewards that need no more from the inbox than their cards

export class ScrimletSkuDelegate extends AnyCardSkuDelegate {}

export class BrenmoorSkuDelegate extends AnyCardSkuDelegate {}

export class GloomdexSkuDelegate extends AnyCardSkuDelegate {}

export class InboxSneakPeakSkuDelegate extends AnyCardSkuDelegate {}

/** Picks for the pick game are sold in the inbox, and never given away there. */
export class InboxKVORSkuDelegate extends InboxSkuDelegate {
  override Supports(type: string): boolean {
    return type === InboxItemType.OFFER;
  }
}
