import type { OfferData } from "#Common/OfferService/OfferData";
import { ReportCustomEvent } from "#Common/Requests/ReportEvents";

/** What a caller adds to a report. */
export type AdditionalData = Record<string, unknown>;

/**
 * Reports the life of offers of one type. All reports share one record: what a report doesn't set is sent as the last
 * one left it. Nothing is reported unless a subclass does it.
 */
export class OfferTraking {
  data: Record<string, unknown> = {};

  /** The topic of the reports. */
  get serviceType(): string {
    return "";
  }

  received(_actionId: number, _offer: OfferData, _additional: AdditionalData) {}

  failedLoading(_actionId: number, _offer: OfferData, _additional: AdditionalData) {}

  initialized(_actionId: number, _offer: OfferData, _additional: AdditionalData) {}

  remove(_actionId: number, _offer: OfferData, _additional: AdditionalData) {}

  impression(_actionId: number, _offer: OfferData, _additional: AdditionalData) {}

  purchase(_actionId: number, _offer: OfferData, _additional: AdditionalData) {}

  skippedSku(_actionId: number, _offer: OfferData, _additional: AdditionalData) {}

  _fillOfferData(offer: OfferData) {
    Object.assign(this.data, {
      offer_id: offer.offerId,
      take_or_leave: offer.takeOrLeave,
      time_to_finish_in_sec: offer.timeToFinishInSec,
      payment_page_id: offer.paymentPageId,
      max_purchase_count: offer.maxPurchaseCount,
      current_purchase_count: offer.currentPurchaseCount,
      offer_type_id: offer.offerTypeId,
      template_id: offer.templateId,
      offer_priority: offer.offerPriority,
      trigger_id: offer.triggerId,
    });
  }

  /** Adds what the first option sells, where the page has one. */
  _filledPaymentPage({ page }: OfferData) {
    const option = page?.origin?.options[0];
    if (!option) return;
    this.data.inbox_price = option.cost;
    this.data.bundle_data = option.bundle;
    this.data.additional_data = page.origin!.additionalData;
  }

  _filledAdditional(additional: AdditionalData) {
    Object.assign(this.data, additional);
  }

  track() {
    ReportCustomEvent(this.serviceType, this.data);
  }
}
