import type { CurrencyOperations, PurchaseOperations } from "#engine/commerce";
import { LoadingActivity } from "../popups/LoadingActivity";
import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Currencies, CurrencyState, FREE, GEMS, Occasion } from "./Currencies";
import { type CancelledPurchase, type PurchaseData, PurchaseHandler, Store } from "./Store";

/** The coupon that the next store purchase uses. */
export class Coupons extends EngineNode {
  text = "";
}

export function commerceOperations(world: World): CurrencyOperations & PurchaseOperations {
  const currencies = world.get(Currencies);
  const store = world.get(Store);
  const loading = world.get(LoadingActivity);

  return {
    ECurrencyManagerState: { cms_Active: CurrencyState.active, cms_Initializing: CurrencyState.initializing },
    ECurrencyManagerProtocolCodeLocation: {
      eBalanceUpdate: Occasion.balanceUpdate,
      eOpenGameShop: Occasion.openGameShop,
    },

    JsCurrencyManagerIsAvaliable: () => currencies.state !== CurrencyState.disabled,
    JsCurrencyManagerGetState: () => currencies.state,
    JsCurrencyManagerGetBalance: () => currencies.account(GEMS).known,
    JsCurrencyManagerGetBalanceWithId: (id) => currencies.account(id).known,
    JsCurrencyManagerGetCapWithId: (id) => JSON.stringify({ max: currencies.account(id).cap }),
    JsCurrencyManagerGetSKU: () => currencies.sku,
    JsCurrencyManagerSetOnPurchaseStartedHandler: (listener: EngineObject, callback, disposable) =>
      currencies.onPurchaseStarted.add(listener, callback, disposable),
    JsCurrencyManagerSetOnPurchaseCompletedHandler: (listener: EngineObject, callback, disposable) =>
      currencies.onPurchaseCompleted.add(listener, callback, disposable),
    JsCurrencyManagerDoPayment: (offerText, _sourceTypeId, showSuccessPopup, reportsRestored, kezOfferId) => {
      // What costs nothing is confirmed by the screen that offers it.
      const showsPopup = showSuccessPopup && JSON.parse(offerText).currencyId !== FREE;
      currencies.pay({ offerText, showsPopup, reportsRestored, kezOfferId });
    },
    JsCurrencyManagerSetOnPaymentStartedHandler: (listener: EngineObject, callback, disposable) =>
      currencies.onPaymentStarted.add(listener, callback, disposable),
    JsCurrencyManagerSetOnPaymentCompletedHandler: (listener: EngineObject, callback, disposable, currencyId) =>
      currencies.paymentHandlers(currencyId).add(listener, callback, disposable),
    JsCurrencyManagerDoBalanceUpdate: (callback, owner: EngineObject | null, currencyId) =>
      currencies.refresh(currencyId, owner, callback),
    JsCurrencyManagerShowSpinnerOnAction: (status) => {
      if (status === currencies.isSpinnerShown) return;
      currencies.isSpinnerShown = status;
      if (status) loading.add();
      else loading.remove();
    },
    JsCurrencyManagerAddFeatureItem: (currencyId, _postfix, receiver, locationMap) =>
      currencies.features.set(currencyId, { receiver, commands: new Map(JSON.parse(locationMap)) }),

    JsCouponManagerGet: () => world.get(Coupons),
    JsCouponManagerGetTransactionCoupon: (coupons: Coupons) => coupons.text,
    JsCouponManagerSetTransactionCoupon: (coupons: Coupons, text) => {
      coupons.text = text === "null" ? "" : text;
    },

    JsPurchaseHandler: (isSilent) => Object.assign(new PurchaseHandler(world), { isSilent }),
    JsPurchaseHandlerStartBuyKezItem: (handler: PurchaseHandler, _page, offer, _isSubscription, _trigger, kezOfferId) =>
      handler.start(offer, kezOfferId),
    JsPurchaseHandlerStartBuyItem: (handler: PurchaseHandler, offer, numCoins) => {
      handler.coins = numCoins;
      handler.start(offer);
    },
    JsPurchaseHandlerGetNumCoins: (handler: PurchaseHandler) => handler.coins,
    JsPurchaseHandlerGetTransactionTicket: (handler: PurchaseHandler) => handler.ticket,
    JsPurchaseHandlerGetOffer: (handler: PurchaseHandler) => JSON.stringify(handler.offer),

    JsExternalPurchaseModule_IsInitialized: () => store.external.isInitialized,
    JsExternalPurchaseModule_IsFlowActive: () => store.external.isFlowActive,
    JsExternalPurchaseModule_IsToggleEnabled: () => store.external.isToggleEnabled,

    JsPendingPurchaseManager_GetCancelledDeferredPurchases: () => JSON.stringify(store.cancelledDeferred),
    JsPendingPurchaseManager_CancelledDeferredPurchaseProcessed: (storeId, offerId, time) => {
      const isMeant = (purchase: CancelledPurchase) =>
        purchase.storeId === storeId && purchase.offerId === offerId && purchase.creationTimeServer === time;
      store.cancelledDeferred = store.cancelledDeferred.filter((purchase) => !isMeant(purchase));
    },

    JsVerifyPurchaseManager_GetCurrentPurchaseData: () => store.verified,
    JsPurchaseData_GetOfferData: (data: PurchaseData) => JSON.stringify(data.offer),

    // This engine has no games of its own that could follow a bought reward.
    JsRunFlowListener_Run: () => {},
  };
}
