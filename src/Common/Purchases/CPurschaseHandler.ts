import { endOf } from "#Common/Purchases/purchaseEnd";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { JEvent, type JEventCallback } from "#CorvelFramework/JEvent";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";
import type { PurchaseCalls } from "#engine/client";

/** How the test mode ends a purchase, and after how many seconds. */
export interface EmulatedPurchase {
  fail?: boolean;
  cancel?: boolean;
  delay?: number;
}

/**
 * One purchase in the platform store. The engine carries it out and reports through the `__on...` entry points; besides
 * exactly one outcome (confirmed, failed, cancelled, deferred or blocked) it reports the ticket, the press on the
 * confirm button, and that the popup has closed.
 */
export class CPurschaseHandler extends CNode implements PurchaseCalls {
  m_emulated = false;
  m_emulatedOptions: EmulatedPurchase = {};
  m_eventPurchaseFailed = new JEvent(this);
  m_eventPurchaseCancelled = new JEvent(this);
  m_eventConfirmButtonClicked = new JEvent(this);
  m_eventPurchaseConfirmed = new JEvent(this);
  m_eventPurchaseDeferred = new JEvent(this);
  m_eventPopupClosed = new JEvent(this);
  m_eventPurchsesIsBlock = new JEvent(this);
  m_eventKezTransactionTicketReceived = new JEvent(this);
  /** Raised with a `PurchaseEnd`, before the listeners of the other events are called. */
  readonly onPurchaseEnd = endOf(this, {
    confirmed: this.m_eventPurchaseConfirmed,
    cancelled: this.m_eventPurchaseCancelled,
    deferred: this.m_eventPurchaseDeferred,
    failed: this.m_eventPurchaseFailed,
    blocked: this.m_eventPurchsesIsBlock,
  });

  constructor(withoutConfirmationPopupOrProxy: CProxy | boolean = false) {
    super(
      isInstance(withoutConfirmationPopupOrProxy, CProxy)
        ? withoutConfirmationPopupOrProxy
        : new OwnProxy(engine.JsPurchaseHandler(withoutConfirmationPopupOrProxy)),
    );
  }

  /** Buys one option of a payment page. */
  StartBuyKezItem(pageId: number, optionInfo: object, isSubscription = false, triggerId = -1, kezOfferId = "") {
    const option = JSON.stringify(optionInfo);
    engine.JsPurchaseHandlerStartBuyKezItem(this.engineHandle, pageId, option, isSubscription, triggerId, kezOfferId);
  }

  /** Buys an offer of the older kind; in the test mode the store is left out. */
  StartBuyItem(offer: object, numCoins: number, promo?: unknown, triggerId = -1) {
    if (this.m_emulated) {
      this.AddAction(ACTION_WAIT_AND_RUN_EVENT(this.m_emulatedOptions.delay ?? 1, this, () => this.#endEmulated()));
    } else {
      engine.JsPurchaseHandlerStartBuyItem(this.engineHandle, JSON.stringify(offer), numCoins, promo, triggerId);
    }
  }

  SetEmulated(value: boolean, options: EmulatedPurchase = { fail: false, cancel: false, delay: 1 }) {
    this.m_emulated = value;
    this.m_emulatedOptions = options;
  }

  GetNumCoins(): number {
    return engine.JsPurchaseHandlerGetNumCoins(this.engineHandle);
  }

  /** Returns the present ticket of the purchase, which must not be logged. */
  GetTransactionTicket(): string {
    return engine.JsPurchaseHandlerGetTransactionTicket(this.engineHandle);
  }

  GetOffer(): any {
    return JSON.parse(engine.JsPurchaseHandlerGetOffer(this.engineHandle));
  }

  // Listeners

  SetPurchaseFailedHandler(node: CNode, cb: (message: string) => unknown) {
    this.m_eventPurchaseFailed.AddEventListener(node, cb as JEventCallback);
  }

  SetPurchaseCancelledHandler(node: CNode, cb: () => unknown) {
    this.m_eventPurchaseCancelled.AddEventListener(node, cb);
  }

  SetConfirmClickedHandler(node: CNode, cb: () => unknown) {
    this.m_eventConfirmButtonClicked.AddEventListener(node, cb);
  }

  /** The callback gets the servers' answer to the transaction as JSON text. */
  SetPurchaseConfirmedHandler(node: CNode, cb: (response: string) => unknown) {
    this.m_eventPurchaseConfirmed.AddEventListener(node, cb as JEventCallback);
  }

  SetPurchaseDeferredHandler(node: CNode, cb: () => unknown) {
    this.m_eventPurchaseDeferred.AddEventListener(node, cb);
  }

  SetPopupClosedHandler(node: CNode, cb: () => unknown) {
    this.m_eventPopupClosed.AddEventListener(node, cb);
  }

  SetPurchasesIsBlockHandler(node: CNode, cb: () => unknown) {
    this.m_eventPurchsesIsBlock.AddEventListener(node, cb);
  }

  SetKezTransactionTicketReceived(node: CNode, cb: () => unknown) {
    this.m_eventKezTransactionTicketReceived.AddEventListener(node, cb);
  }

  // Called by the engine

  __onPurchaseFailedHandler(message: string) {
    engine.LOG(`Purchase failed: ${failureText(message)}`);
    this.m_eventPurchaseFailed.RunEvent(message);
  }

  __onPurchaseCancelledHandler() {
    this.m_eventPurchaseCancelled.RunEvent();
  }

  __onConfirmClickedHandler() {
    this.m_eventConfirmButtonClicked.RunEvent();
  }

  __onPurchaseConfirmedHandler(response: string) {
    this.m_eventPurchaseConfirmed.RunEvent(response);
  }

  __onPurchaseDeferredHandler() {
    this.m_eventPurchaseDeferred.RunEvent();
  }

  __onPopupClosedHandler() {
    this.m_eventPopupClosed.RunEvent();
  }

  __onPurchasesIsBlockHandler() {
    this.m_eventPurchsesIsBlock.RunEvent();
  }

  __onKezTransactionTicketReceived() {
    this.m_eventKezTransactionTicketReceived.RunEvent();
  }

  #endEmulated() {
    if (this.m_emulatedOptions.fail) {
      this.m_eventPurchaseFailed.RunEvent("");
      this.m_eventPopupClosed.RunEvent();
    } else if (this.m_emulatedOptions.cancel) this.m_eventPurchaseCancelled.RunEvent();
    else this.m_eventPurchaseConfirmed.RunEvent();
  }
}
