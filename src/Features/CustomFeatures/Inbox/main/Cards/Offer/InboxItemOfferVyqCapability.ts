import { CVyq } from "#Common/CVyq";
import { InboxItemOfferCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferCapability";
import { statusPointsText } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/statusPointsText";

/** The place of the points in the row of icons. */
const POINTS = 2;

/** The points of the loyalty programme that the purchase brings. */
export class InboxItemOfferVyqCapability extends InboxItemOfferCapability {
  override Init(): boolean {
    const name = "trvn_sp";
    const label = this.resource?.FirstFontLabel(name);
    if (!label) {
      this.report("OFFER_CANT_FIND_VYQ_PLACEHOLDER", { name });
      return false;
    }
    const icons = this.resource!.FirstLayer("icons_left");
    if (CVyq.IsActivated()) label.SetText(statusPointsText(this.envelope.cost ?? 0));
    else icons?.DeleteDboxItem(POINTS);
    icons?.DboxAlignment();
    return true;
  }
}
