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
 * and call `purchase` once. One of the first five events brings the outcome; `onPurchaseEnd` stands for all of them.
 */
export class PurchaseHandlerBase extends CNode {
  pageId = -1;
  option?: PurchaseOption;
  additional?: PurchaseAdditional;

  /** Raised with the servers' answer to the transaction as JSON text. */
  readonly onConfirmedHandler = new JEvent(this);
  readonly onCancelledHandler = new JEvent(this);
  /** Raised when somebody has to approve the purchase first. */
  readonly onDeferredHandler = new JEvent(this);
  /** Raised with the reason. */
  readonly onFailedHandler = new JEvent(this);
  /** Raised when the store takes no purchases now; the player has not been asked. */
  readonly onBlockedHandler = new JEvent(this);
  /** Raised with a `PurchaseEnd`, before the listeners of the other events are called. */
  readonly onPurchaseEnd = endOf(this, {
    confirmed: this.onConfirmedHandler,
    cancelled: this.onCancelledHandler,
    deferred: this.onDeferredHandler,
    failed: this.onFailedHandler,
    blocked: this.onBlockedHandler,
  });
  /** Raised when the popup that shows what was bought has closed. */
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
