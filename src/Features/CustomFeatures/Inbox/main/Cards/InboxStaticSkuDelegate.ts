import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxItemType } from "#Common/SkuDelegates/inboxTypes";

/** For rewards that need no client to deliver them: they may be part of an offer, but are no gift. */
export class InboxStaticSkuDelegate extends InboxSkuDelegate {
  override Supports(type: string): boolean {
    return type === InboxItemType.OFFER;
  }
}
