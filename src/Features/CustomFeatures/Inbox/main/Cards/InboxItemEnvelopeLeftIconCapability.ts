import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { showArt, showOwnPicture, showSprite } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

/** The icon at the left of a card: the envelope's own, else one for its content, else one for the kind of card. */
export class InboxItemEnvelopeLeftIconCapability extends InboxItemCapability {
  override Init(): boolean {
    const place = this.resource?.FirstLayer("ph_icon");
    if (!place || !this.envelope.data) return false;
    if (showOwnPicture(place, this.envelope.leftIcon, this.envelope)) {
      this.resource!.FirstLayer("icon")?.DboxAlignment();
      return true;
    }
    const hasSku = this.envelope.IsSKUAvailable();
    const skuId = (hasSku && this.envelope.GetSKUList()?.[0]) || 0;
    const delegate = InboxSkuDelegatesRegistry.Get().GetDelegate(skuId);
    const icon = delegate?.GetLeftIcon(hasSku ? this.envelope.GetSKUData(skuId) : null);
    if (icon) showSprite(place, icon);
    else showArt(place, this.GetEmbeddedIconPath());
    return true;
  }

  /** The whole path of the art. */
  GetEmbeddedIconPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/icon_default.xae");
  }
}
