import { type OfferServiceCallback, OfferServiceRequest } from "#Common/OfferService/OfferServiceRequest";
import { addressPart } from "#Common/Requests/addressPart";
import { engine } from "#engine";

/** Asks for the player's active offers, or for some of them. */
export class ActiveOfferRequest extends OfferServiceRequest {
  constructor(callback: OfferServiceCallback, offerIds: readonly string[] = []) {
    super(callback);
    this.m_action = engine.eRequestAction.eRA_GET;
    const query = offerIds.map((id) => `offerIds=${addressPart(id)}`).join("&");
    if (this.api) this.SetURL(`${this.baseService}${this.endpoint}${query && `?${query}`}`);
  }

  override get endpoint(): string {
    return "activeOffers";
  }
}
