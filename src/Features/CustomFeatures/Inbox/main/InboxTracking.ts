import { CUser } from "#Common/CUser";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CRequest } from "#Common/Requests/CRequest";
import { ReportCustomEvent, SendYwtError } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import {
  INBOX_EVENT_ERROR_TYPE_START,
  type InboxError,
  InboxEventErrorType,
} from "#Features/CustomFeatures/Inbox/main/InboxEventErrorType";
import type { PaymentPageData } from "#KEZ/PaymentPageData";

/** What the reports read of an offer. Offers of the older kind, with `kez`, have another field for their id. */
export interface TrackedOffer {
  kez?: unknown;
  kez_metadata_offer_id?: string;
  offerId?: string;
  id?: string;
  page: PaymentPageData | null;
}

/** Reports errors of the inbox, and which offers the player sees and accepts there. */
export class InboxTracking {
  /** `arg` holds the details, which are sent as JSON text. */
  static SendError(errorType: InboxError, arg: unknown, severity = engine.eErrorSeverity.eErrS_error) {
    SendYwtError(INBOX_EVENT_ERROR_TYPE_START + InboxEventErrorType[errorType], JSON.stringify(arg), severity);
  }

  /** Reports a request that failed, unless the connection was bad: that is no error of the inbox. */
  static SendRequestError(
    errorType: InboxError,
    arg: unknown,
    request: CRequest,
    severity = engine.eErrorSeverity.eErrS_error,
  ) {
    const { eRFT_connectionTimeout, eRFT_noConnection } = engine.eRequestFinishType;
    const state = request.GetFinalState();
    if (state !== eRFT_connectionTimeout && state !== eRFT_noConnection) {
      InboxTracking.SendError(errorType, arg, severity);
    }
  }

  static sendEventEntity(
    entity_id: number,
    action_id: number,
    trigger_id: number,
    asset: string,
    offerInfo: TrackedOffer,
    envelope_id: string,
  ) {
    ReportCustomEvent("EventEntityImpression", {
      entity_id,
      action_id,
      trigger_id,
      asset,
      ...(envelope_id && { envelope_id }),
      render_type: 1,
      level_id: CUser.Get().GetLevel(),
      extra: { offers: [describe(offerInfo)] },
    });
  }
}

function describe(offer: TrackedOffer) {
  const option = offer.page?.options[0];
  const coins = option?.bundle.find(
    ({ skuId, skuData }) => skuId === eKezBundleId.Coins && typeof skuData?.amount === "number",
  );
  return {
    offerId: (offer.kez ? offer.kez_metadata_offer_id : offer.offerId || offer.id) || "",
    priceUsd: option?.cost,
    ...(coins && { coins: coins.skuData.amount }),
  };
}
