import { AnyCardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/AnyCardSkuDelegate";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxItemType } from "#Common/SkuDelegates/inboxTypes";

// Rewards that the inbox only has to show: their features do the rest.

export class ScrimletSkuDelegate extends AnyCardSkuDelegate {}

export class BrenmoorSkuDelegate extends AnyCardSkuDelegate {}

export class GloomdexSkuDelegate extends AnyCardSkuDelegate {}

export class InboxSneakPeakSkuDelegate extends AnyCardSkuDelegate {}

/** Picks in the game are sold in the inbox, and never given away there. */
export class InboxKVORSkuDelegate extends InboxSkuDelegate {
  override Supports(type: string): boolean {
    return type === InboxItemType.OFFER;
  }
}
