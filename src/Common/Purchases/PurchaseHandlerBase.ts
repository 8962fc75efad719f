import type { PurchaseAdditional } from "#Common/Purchases/PurchaseAdditional";
import { endOf } from "#Common/Purchases/purchaseEnd";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";

/** One option of a payment page, as far as the purchase itself looks into it; all of it goes to the store. */
export interface PurchaseOption {
  currencyId: number;
  /** Where the purchase was started: one of `eTransactionSourceTypeId`. */
  sourceTypeId?: number;
}

/**
 * One purchase of one option, whatever it is paid with. Screens get theirs from `PurchaseManager`, listen to the events
 * and call `purchase` once. One of the first five events tells the outcome, and `onPurchaseEnd` tells each of them.
 */
export class PurchaseHandlerBase extends CNode {
  pageId = -1;
  option?: PurchaseOption;
  additional?: PurchaseAdditional;

  /** Gets the servers' answer to the transaction as JSON text. */
  readonly onConfirmedHandler = new JEvent(this);
  readonly onCancelledHandler = new JEvent(this);
  /** The store waits for somebody to approve the purchase. */
  readonly onDeferredHandler = new JEvent(this);
  /** Gets a message. */
  readonly onFailedHandler = new JEvent(this);
  /** The store takes no purchases now; the player has not been asked. */
  readonly onBlockedHandler = new JEvent(this);
  /** Gets a `PurchaseEnd`, before the others hear of the outcome. */
  readonly onPurchaseEnd = endOf(this, {
    confirmed: this.onConfirmedHandler,
    cancelled: this.onCancelledHandler,
    deferred: this.onDeferredHandler,
    failed: this.onFailedHandler,
    blocked: this.onBlockedHandler,
  });
  /** The popup that shows what came from the store has closed. */
  readonly onConfirmationPopupClosed = new JEvent(this);
  readonly onConfirmationPopupClicked = new JEvent(this);

  init(pageId: number, option: PurchaseOption, additional: PurchaseAdditional) {
    this.pageId = pageId;
    this.option = option;
    this.additional = additional;
  }

  purchase() {}

  protected _onPurchaseConfirmedHandler(response: string) {
    this.onConfirmedHandler.RunEvent(response);
  }

  protected _onPurchaseBlockedHandler() {
    this.onBlockedHandler.RunEvent();
  }

  protected _onPurchaseCancelledHandler() {
    this.onCancelledHandler.RunEvent();
  }

  protected _onPurchaseDeferredHandler() {
    this.onDeferredHandler.RunEvent();
  }

  protected _onPurchaseFailedHandler(message: string) {
    this.onFailedHandler.RunEvent(message);
  }

  protected _onPopupClosedHandler() {
    this.onConfirmationPopupClosed.RunEvent();
  }

  protected _onConfirmClickedHandler() {
    this.onConfirmationPopupClicked.RunEvent();
  }
}
