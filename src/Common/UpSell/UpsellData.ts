import type { OfferData } from "#Common/OfferService/OfferData";
import type { PaymentPageOptionRecord } from "#servers/paymentPages";

/** Something better that the player can buy in place of what they have chosen. */
export class UpsellData {
  /** The folder of the offer's art. */
  path: string;
  pageId: number;
  offerId: string;
  triggerId: number;

  constructor(
    offer: OfferData,
    /** The better option, with which its purchase is started. */
    readonly option: PaymentPageOptionRecord,
  ) {
    this.path = offer.asset!.path;
    this.pageId = offer.page!.pageId;
    this.offerId = offer.offerId;
    this.triggerId = offer.triggerId;
  }
}
