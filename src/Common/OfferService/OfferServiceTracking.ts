/*
 * Turns an offer id and the name of an operation into a report by the tracker for that offer's
 * type. The public operations differ only in the action and the name that they pass to `_track`,
 * which looks the offer up through the callback and calls the tracker's method of that name. The
 * monitoring methods take another path: they send whole lists of server records as one event, with
 * no lookup and no tracker.
 */
import { InboxOfferTraking } from "#Common/OfferService/InboxOfferTraking";
import type { OfferData } from "#Common/OfferService/OfferData";
import type { AdditionalData, OfferTraking } from "#Common/OfferService/OfferTraking";
import { eEventEntityAction, eEventEntityId, SendEventEntityWithCheckMonitoring } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import type { OfferRecord } from "#servers/offers";

/** The reports on single offers, by the names of the operations that make them. */
type Report = "received" | "failedLoading" | "initialized" | "remove" | "impression" | "purchase" | "skippedSku";

/** Reports what offers the servers send, and the life of those whose type has a tracker. */
export class OfferServiceTracking {
  /** The trackers by offer type. */
  _implementations = new Map<number, OfferTraking>([
    [engine.eKezActiveOfferTypeId.InboxOffer, new InboxOfferTraking()],
  ]);

  /**
   * The callback is asked again at each report, so the offer must still be found at that moment:
   * report a removal before the offer is dropped from where the callback looks.
   */
  constructor(readonly getOfferCallback: (offerId: string) => OfferData | null) {}

  received(offerId: string, additional: AdditionalData = {}) {
    this._track(eEventEntityAction.eEEA_Displayed, "received", offerId, additional);
  }

  /** Reports that the payment page of the offer can't be loaded. */
  failedLoading(offerId: string, additional: AdditionalData = {}) {
    this._track(eEventEntityAction.eEEA_Tapped, "failedLoading", offerId, additional);
  }

  initialized(offerId: string, additional: AdditionalData = {}) {
    this._track(eEventEntityAction.eEEA_Accepted, "initialized", offerId, additional);
  }

  remove(offerId: string, additional: AdditionalData = {}) {
    this._track(eEventEntityAction.eEEA_Removed, "remove", offerId, additional);
  }

  /**
   * The action sent with an impression is `eEEA_Rejected`, a pairing that the test checks.
   */
  impression(offerId: string, additional: AdditionalData = {}) {
    this._track(eEventEntityAction.eEEA_Rejected, "impression", offerId, additional);
  }

  purchase(offerId: string, additional: AdditionalData = {}) {
    this._track(eEventEntityAction.eEEA_Purchase, "purchase", offerId, additional);
  }

  /** Reports that the client can't show an item of the offer. */
  skippedSku(offerId: string, additional: AdditionalData = {}) {
    this._track(eEventEntityAction.eEEA_Skipped, "skippedSku", offerId, additional);
  }

  /**
   * An empty list is sent too, as an empty `activeOffers`.
   */
  trackActiveOfferMonitoring(offers: OfferRecord[]) {
    this.trackMonitoring({ activeOffers: this.transformOffers(offers) });
  }

  trackTriggerOfferMonitoring(triggerId: number, offers: OfferRecord[]) {
    this.trackMonitoring({ triggerId, triggerOffers: this.transformOffers(offers) });
  }

  trackMonitoring(extra: object) {
    SendEventEntityWithCheckMonitoring(eEventEntityId.eEEId_Monitoring, eEventEntityAction.eEEA_Acquired, { extra });
  }

  /**
   * Copies only the fields named here, so a field added to `OfferRecord` isn't sent until it is
   * listed.
   */
  transformOffers(offers: OfferRecord[]) {
    return offers.map((offer) => ({
      offerId: offer.offerId,
      offerPriority: offer.offerPriority,
      paymentPageId: offer.paymentPageId,
      offerTypeId: offer.offerTypeId,
      templateId: offer.templateId,
      triggerId: offer.triggerId,
      supportedTriggerIds: offer.supportedTriggerIds,
      currentPurchaseCount: offer.currentPurchaseCount,
      maxPurchaseCount: offer.maxPurchaseCount,
    }));
  }

  /**
   * Ends silently for an unknown id, and for a type without a tracker: an `UpSell` offer is found,
   * but the map has no entry for it. The names in `Report` must stay equal to those of the methods
   * of `OfferTraking`.
   */
  _track(actionId: number, methodName: Report, offerId: string, additional: AdditionalData) {
    const offer = this.getOfferCallback(offerId);
    if (offer) this._implementations.get(offer.offerTypeId)?.[methodName](actionId, offer, additional);
  }
}
