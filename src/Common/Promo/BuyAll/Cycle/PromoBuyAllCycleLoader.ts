import { ActiveOfferRequest } from "#Common/OfferService/ActiveOfferRequest";
import { NEXT_CYCLE_MIN_PAUSE } from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { PromoData } from "#Common/Promo/PromoData";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { maskedJson } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";
import { KezActiveOffersCache } from "#KEZ/KezActiveOffersCache";
import { KezManager } from "#KEZ/KezManager";
import type { OfferRecord } from "#servers/offers";
import type { PaymentPageRecord } from "#servers/paymentPages";

/** Calls `outcome` once `NEXT_CYCLE_MIN_PAUSE` has passed since the call of `loadNext`. */
type Settle = (outcome: () => void) => void;

/**
 * Loads the next payment page of a buy-all offer after a purchase: the offers service names one each time, until the
 * offer ends. It doesn't call back once the scene is deleted.
 */
export class PromoBuyAllCycleLoader {
  constructor(
    /** The scene. */
    readonly owner: CNode,
    /** Returns the promotion as the scene shows it now. */
    readonly getData: () => PromoData,
  ) {}

  /** Calls back with the offer of this promotion, if the player still has it. */
  fetchOwnOffer(onFound: (offer: OfferRecord) => void) {
    this.requestActiveOffers((offers) => {
      const offer = this.findOwnOffer(offers);
      if (offer) onFound(offer);
    });
  }

  /** Calls back once, after a second or more: `onLoaded` with the next page, or `onNone` without one. */
  loadNext(onLoaded: (nextData: PromoData) => void, onNone: () => void) {
    const settle = this.afterMinPause();
    KezActiveOffersCache.RefreshCache(this.owner, () => {});
    this.requestActiveOffers(
      (offers) => {
        const offer = this.findOwnOffer(offers);
        if (!offer || this.isOfferEnded(offer)) settle(onNone);
        else this.loadNextPage(offer, onLoaded, settle, onNone);
      },
      () => settle(onNone),
    );
  }

  // Steps of `loadNext`

  afterMinPause(): Settle {
    let isOver = false;
    let awaited: (() => void) | null = null;
    const end = () => {
      isOver = true;
      awaited?.();
    };
    RunFunc(this.owner, end, NEXT_CYCLE_MIN_PAUSE);
    return (outcome) => {
      if (isOver) outcome();
      else awaited = outcome;
    };
  }

  requestActiveOffers(onLoaded: (offers: OfferRecord[]) => void, onFailed: (() => void) | null = null) {
    const request = new ActiveOfferRequest({
      success: (offers) => {
        if (this.owner.proxy) onLoaded(offers);
      },
      fail: (response) => {
        engine.LOG_ERROR(`PromoBuyAllCycleLoader: active offers request failed. response=${maskedJson(response)}`);
        if (this.owner.proxy) onFailed?.();
      },
    });
    AddRequest(request);
  }

  /** Finds the offer by its page, or else by its id: the page may have changed. */
  findOwnOffer(offers: readonly OfferRecord[]): OfferRecord | undefined {
    const { offerData } = this.getData();
    const pageId = offerData?.page?.pageId ?? 0;
    return (
      offers.find(({ paymentPageId }) => paymentPageId === pageId) ??
      offers.find(({ offerId }) => offerId === offerData?.offerId)
    );
  }

  isOfferEnded({ paymentPageId, isSoldOut, maxPurchaseCount = 0, currentPurchaseCount = 0 }: OfferRecord) {
    const isUsedUp = maxPurchaseCount > 0 && currentPurchaseCount >= maxPurchaseCount;
    return !paymentPageId || isSoldOut === true || isUsedUp;
  }

  loadNextPage(nextOffer: OfferRecord, onLoaded: (nextData: PromoData) => void, settle: Settle, onNone: () => void) {
    const pageId = nextOffer.paymentPageId!;
    KezManager.LoadPageForID(pageId, this.owner, (page, _resultCode, message) => {
      if (!this.owner.proxy) return;
      if (!page) {
        const problem = `failed to load payment page ${pageId} for the next cycle. error=${message}`;
        engine.LOG_ERROR(`PromoBuyAllCycleLoader: ${problem}`);
        return settle(onNone);
      }
      settle(() => {
        const nextData = attempt(`Payment page ${pageId}`, () => this.createNextData(nextOffer, page));
        if (nextData) onLoaded(nextData);
        else onNone();
      });
    });
  }

  /** Returns the same promotion with another payment page. */
  createNextData(offerData: OfferRecord, paymentPage: PaymentPageRecord): PromoData {
    const { id, triggerId, fileName, triggerData } = this.getData();
    const next = new PromoData();
    next.updateFromSPromo({ promo_id: id, promo_trigger: triggerId, fileName, triggerData, offerData, paymentPage });
    return next;
  }
}
