import { type OfferServiceCallback, OfferServiceRequest } from "#Common/OfferService/OfferServiceRequest";
import { addressPart } from "#Common/Requests/addressPart";
import { engine } from "#engine";

/** Cancels an offer that the player may take or leave. */
export class RemoveOfferRequest extends OfferServiceRequest {
  constructor(offerId: string, callback: OfferServiceCallback) {
    super(callback);
    this.m_action = engine.eRequestAction.eRA_POST;
    if (this.api) this.SetPostServer(`${this.baseService}${this.endpoint}/${addressPart(offerId)}`);
  }

  override get endpoint(): string {
    return "cancelTakeOrLeaveOffer";
  }

  /** The status is enough: nobody reads the answer. */
  protected override isReadable(): boolean {
    return true;
  }
}
