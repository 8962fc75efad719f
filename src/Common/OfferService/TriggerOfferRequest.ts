import { type OfferServiceCallback, OfferServiceRequest } from "#Common/OfferService/OfferServiceRequest";
import { engine } from "#engine";

/** Has the servers look for offers that belong to a trigger, and asks for them. */
export class TriggerOfferRequest extends OfferServiceRequest {
  constructor(
    readonly _trigger: number,
    callback: OfferServiceCallback,
  ) {
    super(callback);
    this.m_action = engine.eRequestAction.eRA_POST;
    if (this.api) this.SetPostServer(`${this.baseService}${this.endpoint}`);
  }

  override get endpoint(): string {
    return `trigger/${encodeURIComponent(this._trigger)}`;
  }
}
