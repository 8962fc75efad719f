import type { OfferData } from "#Common/OfferService/OfferData";
import { type AdditionalData, OfferTraking } from "#Common/OfferService/OfferTraking";

/** Reports the life of the offers in the inbox. */
export class InboxOfferTraking extends OfferTraking {
  override get serviceType(): string {
    return "kez-inbox-offer";
  }

  override received(actionId: number, offer: OfferData) {
    this.#report({ state: "RECEIVED" }, actionId, offer);
  }

  override failedLoading(actionId: number, offer: OfferData) {
    this.#fill({ state: "NOPAGE" }, actionId, offer);
    this.track();
  }

  override initialized(actionId: number, offer: OfferData) {
    this.#report({ state: "INITIALIZED" }, actionId, offer);
  }

  override remove(actionId: number, offer: OfferData) {
    this.#report({ state: "CLOSED", state_detail: "takeOrLeave" }, actionId, offer);
  }

  override impression(actionId: number, offer: OfferData) {
    this.#report({ state: "IMPRESSION", state_detail: "direct" }, actionId, offer);
  }

  override purchase(actionId: number, offer: OfferData, additional: AdditionalData) {
    this.#report({ state: "PURCHASE" }, actionId, offer, additional);
  }

  override skippedSku(actionId: number, offer: OfferData, additional: AdditionalData) {
    this.#report({ state: "SKIPPED_SKU" }, actionId, offer, additional);
  }

  #report(state: object, actionId: number, offer: OfferData, additional: AdditionalData = {}) {
    this.#fill(state, actionId, offer);
    this._filledAdditional(additional);
    this._filledPaymentPage(offer);
    this.track();
  }

  #fill(state: object, actionId: number, offer: OfferData) {
    Object.assign(this.data, state, { action_id: actionId });
    this._fillOfferData(offer);
  }
}
