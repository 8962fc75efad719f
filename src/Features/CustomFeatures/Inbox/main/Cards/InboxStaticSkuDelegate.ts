import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxItemType } from "#Common/SkuDelegates/inboxTypes";

/** The delegate of rewards that the client doesn't have to deliver: they may be part of an offer, but not a gift. */
export class InboxStaticSkuDelegate extends InboxSkuDelegate {
  override Supports(type: string): boolean {
    return type === InboxItemType.OFFER;
  }
}
