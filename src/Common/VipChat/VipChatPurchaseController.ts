import { CCasinoSceneManager } from "#CasinoSceneManager";
import { ActiveOfferRequest } from "#Common/OfferService/ActiveOfferRequest";
import { CPurschaseHandler } from "#Common/Purchases/CPurschaseHandler";
import { afterConfirmation } from "#Common/Purchases/confirmationEnd";
import { eTransactionSourceTypeId } from "#Common/Purchases/eTransactionSourceTypeId";
import { CPivvonMessaging } from "#Common/pivvon/CPivvonMessaging";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { VipChatErrorService } from "#Common/VipChat/VipChatErrorService";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { PaymentPageLoadConfiguration } from "#KEZ/PaymentPageLoadConfiguration";
import { PaymentPageManager } from "#KEZ/PaymentPageManager";
import type { PublishedOffer } from "#servers/messages";
import type { OfferRecord } from "#servers/offers";

/**
 * Sells the offers that are published while the chat is open: fetches them and their payment pages, and buys the first
 * option of the first offer when `initiatePurchase` is called.
 */
export class VipChatPurchaseController extends CNode {
  /** Seconds from the end of a purchase to `onPurchaseFinished`. */
  PURCHASE_FINISH_DELAY = 0.5;
  offers: OfferRecord[] = [];
  isOffersUpdating = false;
  isPaymentPageUpdating = false;
  isPurchaseInProgress = false;
  purchaseHandler: CPurschaseHandler | null = null;
  onPaymentPageReady = new JEvent(this);
  onPurchaseStarted = new JEvent(this);
  onPurchaseFinished = new JEvent(this);
  paymentPageManager = PaymentPageManager.Get();
  #offersRequest: ActiveOfferRequest | null = null;

  constructor() {
    super();
    CPivvonMessaging.Get()?.ListenForEvent("offers.publishedOffers", this, (offers: unknown) => {
      const ids = Array.isArray(offers) ? offers.map((offer: PublishedOffer) => offer?.offerId).filter(Boolean) : [];
      // A request without ids would fetch all offers.
      if (ids.length) this.updateOffers(ids);
      return true;
    });
    this.paymentPageManager.onPaymentPageLoaded.AddEventListener(this, () => this.onPaymentPageLoaded());
    this.paymentPageManager.onPaymentPageErrorLoaded.AddEventListener(this, () => this.onPaymentPageErrorLoaded());
  }

  /** Called when the chat opens or has closed: offers that are being fetched aren't bought, and hold up no others. */
  resetFlags() {
    this.#offersRequest = null;
    this.isOffersUpdating = false;
    this.isPaymentPageUpdating = false;
    this.isPurchaseInProgress = false;
  }

  logError(text: string) {
    VipChatErrorService.SendClientError(text);
    engine.LOG(`VipChat||log_msg|| ${text}`);
  }

  // Offers and their payment pages

  updateOffers(offerIds: string[]) {
    if (this.isOffersUpdating) return;
    this.isOffersUpdating = true;
    const callback = {
      success: (offers: OfferRecord[]) => this.#endUpdate(request, offers),
      fail: () => this.#endUpdate(request, null),
    };
    const request = new ActiveOfferRequest(callback, offerIds);
    this.#offersRequest = request;
    AddRequest(request);
  }

  /** Without `offers`, the request has failed. An answer after the next login or after `resetFlags` changes nothing. */
  #endUpdate(request: ActiveOfferRequest, offers: OfferRecord[] | null) {
    if (!this.proxy || this.#offersRequest !== request) return;
    this.isOffersUpdating = false;
    if (!offers) return this.logError("Failed to update offers");
    this.offers = offers;
    if (offers.length) this.loadPaymentPages();
    else this.logError("No offers found");
  }

  loadPaymentPages() {
    this.isPaymentPageUpdating = true;
    const ids = this.offers.map(({ paymentPageId }) => paymentPageId ?? 0);
    this.paymentPageManager.load(ids, PaymentPageLoadConfiguration.PaymentPageId);
    // A page that is there, or has failed, isn't loaded again: no event would come for it.
    this.#checkFirstPage();
  }

  onPaymentPageLoaded() {
    this.#checkFirstPage();
  }

  onPaymentPageErrorLoaded() {
    this.#checkFirstPage();
  }

  /** Checks the page of the first offer, the one that is sold. Pages that other screens load cause a check, too. */
  #checkFirstPage() {
    const page = this.#firstPage;
    if (!this.isPaymentPageUpdating || page?.status === engine.eKezPaymentPageResult.NotFound) return;
    this.isPaymentPageUpdating = false;
    if (page?.isLoaded && page.options.length) this.onPaymentPageReady.RunEvent();
    else this.logError("Failed to load payment page");
  }

  get #firstPage() {
    return this.paymentPageManager.getPaymentPageById(this.offers[0]?.paymentPageId ?? 0);
  }

  // The purchase

  initiatePurchase() {
    if (this.isPurchaseInProgress) return;
    const [offer] = this.offers;
    const page = this.#firstPage;
    const option = page?.options[0];
    if (!offer || !option) return this.logError("No payment page options found, skipping purchase");

    SAFE_DELETE_NODE(this.purchaseHandler);
    this.isPurchaseInProgress = true;
    this.onPurchaseStarted.RunEvent();
    const handler = new CPurschaseHandler();
    this.purchaseHandler = handler;
    handler.SetPurchaseFailedHandler(this, () => this.purchaseFailed());
    handler.SetPurchaseCancelledHandler(this, () => this.purchaseCancelled());
    handler.SetPurchaseConfirmedHandler(this, () => this.purchaseConfirmed());
    handler.SetPurchaseDeferredHandler(this, () => this.purchaseDeferred());
    handler.SetPurchasesIsBlockHandler(this, () => this.purchasesIsBlockHandler());
    this.AddChild(handler);
    const item = { ...option.origin, sourceTypeId: eTransactionSourceTypeId.VipChatOffer };
    handler.StartBuyKezItem(page.pageId, item, false, offer.triggerId, offer.offerId);
  }

  purchaseFailed() {
    this.logError("Purchase failed");
    this.addPurchaseFinishAction();
  }

  purchaseCancelled() {
    this.logError("Purchase cancelled");
    const { EVENT_PURCHASE_ERROR_POPUP_CLOSED: closed } = engine;
    CCasinoSceneManager.Get().AddDisposableHandlerForEvent(closed, this, () => this.addPurchaseFinishAction());
  }

  purchaseConfirmed() {
    afterConfirmation(this, () => this.addPurchaseFinishAction());
  }

  purchaseDeferred() {
    this.logError("Purchase deferred");
    this.addPurchaseFinishAction();
  }

  purchasesIsBlockHandler() {
    this.logError("Purchase is blocked");
    this.addPurchaseFinishAction();
  }

  addPurchaseFinishAction() {
    const finish = () => {
      this.isPurchaseInProgress = false;
      this.onPurchaseFinished.RunEvent();
    };
    this.AddAction(ACTION_WAIT_AND_RUN_EVENT(this.PURCHASE_FINISH_DELAY, this, finish));
  }
}
