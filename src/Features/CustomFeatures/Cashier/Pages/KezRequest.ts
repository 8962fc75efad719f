import { OfferServiceRequest } from "#Common/OfferService/OfferServiceRequest";
import { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import type { KezEndpoints } from "#KEZ/KezManager";

/** The base of the store's own requests to the offers service, which report their end in events. */
export class KezRequest extends OfferServiceRequest {
  /** Raised with the offers, an empty list when there are none. */
  readonly onSuccess = new JEvent(this);
  readonly onFail = new JEvent(this);
  /** Raised at the end in every case, with the answer if it can be read. */
  readonly onDone = new JEvent(this);

  constructor(
    readonly endpoints: KezEndpoints,
    isV3 = false,
  ) {
    const callback = {
      success: (offers: unknown) => this.onSuccess.RunEvent(offers),
      fail: (response: unknown) => this.onFail.RunEvent(response),
      done: (response: unknown) => this.onDone.RunEvent(response),
    };
    super(callback, isV3);
  }

  override get api(): string {
    return this.endpoints.offersService;
  }
}

/** Asks for all offers that the player has now. */
export class KezActiveOffersRequest extends KezRequest {
  constructor(endpoints: KezEndpoints) {
    super(endpoints);
    this.m_action = engine.eRequestAction.eRA_GET;
    this.SetURL(`${this.baseService}activeOffers`);
  }
}

/** Has the servers look for offers that belong to a trigger. */
export class KezTriggerRequest extends KezRequest {
  constructor(endpoints: KezEndpoints, triggerId: number) {
    super(endpoints, true);
    this.m_action = engine.eRequestAction.eRA_POST;
    this.SetPostServer(`${this.baseService}trigger/${triggerId}`);
  }
}
