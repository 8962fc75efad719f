import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { InboxItemType } from "#Common/SkuDelegates/inboxTypes";
import { InboxItemDiscardCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemDiscardCapability";

/** Throws a gift away when the player closes its card, and reports that to the gift's delegate. */
export class InboxItemGiftDiscardCapability extends InboxItemDiscardCapability {
  override OnDeleteRequestOk() {
    super.OnDeleteRequestOk();
    const skuId = this.envelope.GetSKUList()?.[0];
    if (skuId === undefined) return;
    const delegate = InboxSkuDelegatesRegistry.Get().GetDelegate(skuId);
    if (delegate?.Supports(InboxItemType.GIFT)) delegate.OnDiscarded(this.envelope.GetSKUData(skuId));
  }
}
