import { CPurschaseHandler } from "#Common/Purchases/CPurschaseHandler";
import { afterConfirmation } from "#Common/Purchases/confirmationEnd";
import { PurchaseHandlerBase } from "#Common/Purchases/PurchaseHandlerBase";

/** Buys an option with real money. */
export class PurchaseHandlerCoins extends PurchaseHandlerBase {
  /** The purchase in the store, which is deleted with this one. */
  storeHandler?: CPurschaseHandler;

  override purchase() {
    if (this.storeHandler) return;
    const { pageId, option, additional } = this;
    const { withoutConfirmation, transactionSourceTypeId, isSubscription, triggerId, kezOfferId } = additional!;
    const store = new CPurschaseHandler(withoutConfirmation);
    this.storeHandler = store;
    this.AddChild(store);
    store.SetPurchaseConfirmedHandler(this, (response) => this._onPurchaseConfirmedHandler(response));
    store.SetPurchaseCancelledHandler(this, () => this._onPurchaseCancelledHandler());
    store.SetPurchaseDeferredHandler(this, () => this._onPurchaseDeferredHandler());
    store.SetPurchaseFailedHandler(this, (message) => this._onPurchaseFailedHandler(message));
    store.SetPurchasesIsBlockHandler(this, () => this._onPurchaseBlockedHandler());
    if (!withoutConfirmation) {
      afterConfirmation(store, () => this._onPopupClosedHandler());
      store.SetConfirmClickedHandler(this, () => this._onConfirmClickedHandler());
    }
    // The screen may have set `sourceTypeId` itself.
    option!.sourceTypeId = transactionSourceTypeId || option!.sourceTypeId || 0;
    store.StartBuyKezItem(pageId, option!, isSubscription, triggerId, kezOfferId);
  }
}
