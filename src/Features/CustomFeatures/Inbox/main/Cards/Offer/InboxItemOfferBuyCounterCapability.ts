import { fitToWidth } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/fitToWidth";
import { InboxItemOfferCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferCapability";

/** The place of the counter in the row of icons. */
const COUNTER = 2;

/** Says which purchase the next one is, of how many. */
export class InboxItemOfferBuyCounterCapability extends InboxItemOfferCapability {
  override Init(): boolean {
    if (!this.resource?.FirstFontLabel("claim")) this.report("OFFER_BUY_COUNTER_CANT_FIND_CLAIM_LABEL");
    else {
      this.EnvelopeUpdated();
      this.item.OnEnvelopeUpdated.Subscribe(() => this.EnvelopeUpdated());
    }
    return true;
  }

  EnvelopeUpdated() {
    const { envelope, resource } = this;
    const label = resource?.FirstFontLabel("claim");
    if (envelope.isClaimed || !label) return;
    const { maxPurchaseCount, currentPurchaseCount } = envelope.data;
    const icons = resource!.FirstLayer("icons_right");
    if (maxPurchaseCount) {
      label.SetText(`${(currentPurchaseCount ?? 0) + 1}/${maxPurchaseCount}`);
      fitToWidth(resource!.FirstLayer("claim_bg"), label.GetWidth());
      resource!.FirstLayer("claims")?.DboxAlignment();
    } else icons?.DeleteDboxItem(COUNTER);
    icons?.DboxAlignment();
  }
}
