import { OfferService } from "#Common/OfferService/OfferService";
import { eEventEntityAction, eEventEntityId } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

/** The card of a personal offer, which is bought in the inbox. */
export class InboxItemOffer extends InboxItem {
  static readonly type = InboxItemType.OFFER;

  override get path(): string {
    return Inbox.ToAbsolutePath("InboxItem/offer.xae");
  }

  override LazyInit(): boolean {
    const offer = OfferService.Get().getOfferById(this.envelope.GetId());
    offer?.onOfferUpdated.AddEventListener(this.View!, () => this.OnEnvelopeUpdated.Invoke());
    return super.LazyInit();
  }

  /** Also reports the offer as seen, or as hidden if the card can't show all of it. */
  override Init(): boolean {
    if (this.isInited) return true;
    const isComplete = super.Init();
    const offerId = this.envelope.GetId();
    if (isComplete) OfferService.Get().tracking.impression(offerId, {});
    const { eEEA_Displayed, eEEA_Hidden } = eEventEntityAction;
    InboxTracking.sendEventEntity(
      eEventEntityId.eEEId_offer,
      isComplete ? eEEA_Displayed : eEEA_Hidden,
      engine.ePromoTrigger.ePT_inbox_offer,
      "",
      this.envelope.data,
      offerId,
    );
    return isComplete;
  }
}
