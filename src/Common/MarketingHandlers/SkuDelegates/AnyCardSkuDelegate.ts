import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxItemType } from "#Common/SkuDelegates/inboxTypes";

/** Lets the inbox show every kind of card of its SKU, and leaves the rest to the inbox. */
export class AnyCardSkuDelegate extends InboxSkuDelegate {
  override Supports(type: string, _envelope: any = null): boolean {
    return Object.hasOwn(InboxItemType, type);
  }
}
