/*
 * Writes the number of the next purchase into the label `claim` at setup, and again whenever the
 * card reports an update of its envelope. An offer without a maximum loses the counter from its
 * row of icons instead.
 */
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { fitToWidth } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/fitToWidth";
import { InboxItemOfferCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferCapability";

/** The place of the counter in the row of icons. */
const COUNTER = 2;

/** Shows which purchase comes next, and how many there may be, such as "2/3". */
export class InboxItemOfferBuyCounterCapability extends InboxItemOfferCapability {
  override Init(): boolean {
    const label = this.resource?.FirstFontLabel("claim");
    if (!label) this.report("OFFER_BUY_COUNTER_CANT_FIND_CLAIM_LABEL");
    else {
      this.EnvelopeUpdated(label);
      this.item.OnEnvelopeUpdated.Subscribe(() => this.EnvelopeUpdated(label));
    }
    return true;
  }

  EnvelopeUpdated(claim: CBMFontLabel) {
    const { envelope, resource } = this;
    // A claimed offer keeps its last text: after 3 purchases of 3, the sum below would give "4/3".
    if (envelope.isClaimed || !claim.proxy) return;
    const { maxPurchaseCount, currentPurchaseCount } = envelope.data;
    const icons = resource!.FirstLayer("icons_right");
    if (maxPurchaseCount) {
      // One purchase made out of 3 gives "2/3"; a missing count is taken as 0 and gives "1/3". The
      // text is set first because the background is then fitted to its width.
      claim.SetText(`${(currentPurchaseCount ?? 0) + 1}/${maxPurchaseCount}`);
      fitToWidth(resource!.FirstLayer("claim_bg"), claim.GetWidth());
      resource!.FirstLayer("claims")?.DboxAlignment();
    } else icons?.DeleteDboxItem(COUNTER);
    icons?.DboxAlignment();
  }
}
