import type { Handle } from "./values";

/** The in-game currencies, and the coupon of the next purchase. */
export interface CurrencyOperations {
  ECurrencyManagerState: { cms_Active: number; cms_Initializing: number };
  /** The occasions on which the feature of a currency gets a command: a new balance, or one too small for a price. */
  ECurrencyManagerProtocolCodeLocation: { eBalanceUpdate: number; eOpenGameShop: number };

  JsCurrencyManagerIsAvaliable(): boolean;
  JsCurrencyManagerGetState(): number;
  JsCurrencyManagerGetBalance(): number;
  JsCurrencyManagerGetBalanceWithId(id: number): number;
  /** Returns a record, or its JSON text. The `max` in it is the highest balance that the player may have. */
  JsCurrencyManagerGetCapWithId(id: number): unknown;
  JsCurrencyManagerGetSKU(): unknown;
  JsCurrencyManagerSetOnPurchaseStartedHandler(
    listener: Handle,
    callback: (value: unknown) => void,
    disposable: boolean,
  ): void;
  JsCurrencyManagerSetOnPurchaseCompletedHandler(
    listener: Handle,
    callback: (text: string) => void,
    disposable: boolean,
  ): void;
  /** `optionInfo` is the option of the payment page as JSON text. */
  JsCurrencyManagerDoPayment(
    optionInfo: string,
    transactionSourceTypeId: number,
    showSuccessPopup: boolean,
    callCurrencyCallbackOnRestore: boolean,
    kezOfferId: string,
  ): void;
  JsCurrencyManagerSetOnPaymentStartedHandler(
    listener: Handle,
    callback: (value: unknown) => void,
    disposable: boolean,
  ): void;
  /** `currencyId` is -1 for payments in any currency. */
  JsCurrencyManagerSetOnPaymentCompletedHandler(
    listener: Handle,
    callback: (text: string) => void,
    disposable: boolean,
    currencyId: number,
  ): void;
  /** Fetches the balance from the servers; with a `currencyId` of -1, the engine chooses the currency. */
  JsCurrencyManagerDoBalanceUpdate(callback: (text: string) => void, owner: Handle | null, currencyId: number): void;
  JsCurrencyManagerShowSpinnerOnAction(status: boolean): void;
  /** `locationMap` is a JSON list of pairs: an `ECurrencyManagerProtocolCodeLocation`, and the command for it. */
  JsCurrencyManagerAddFeatureItem(
    currencyId: number,
    featurePostfix: string,
    featureName: string,
    locationMap: string,
  ): void;

  JsCouponManagerGet(): Handle;
  /** Returns JSON text, or an empty text when there is no coupon. */
  JsCouponManagerGetTransactionCoupon(manager: Handle): string;
  JsCouponManagerSetTransactionCoupon(manager: Handle, coupon: string): void;
}

/** Purchases with real money in the platform store. */
export interface PurchaseOperations {
  JsPurchaseHandler(withoutConfirmationPopup: boolean): Handle;
  JsPurchaseHandlerStartBuyKezItem(
    handler: Handle,
    pageId: number,
    optionInfo: string,
    isSubscription: boolean,
    triggerId: number,
    kezOfferId: string,
  ): void;
  JsPurchaseHandlerStartBuyItem(
    handler: Handle,
    offer: string,
    numCoins: number,
    promo: unknown,
    triggerId: number,
  ): void;
  JsPurchaseHandlerGetNumCoins(handler: Handle): number;
  JsPurchaseHandlerGetTransactionTicket(handler: Handle): string;
  JsPurchaseHandlerGetOffer(handler: Handle): string;

  JsExternalPurchaseModule_IsInitialized(): boolean;
  JsExternalPurchaseModule_IsFlowActive(): boolean;
  JsExternalPurchaseModule_IsToggleEnabled(): boolean;

  JsPendingPurchaseManager_GetCancelledDeferredPurchases(): string;
  JsPendingPurchaseManager_CancelledDeferredPurchaseProcessed(
    storeId: string,
    offerId: string,
    creationTimeServer: number,
  ): void;

  JsVerifyPurchaseManager_GetCurrentPurchaseData(): Handle | null;
  JsPurchaseData_GetOfferData(data: Handle): string;

  /** Has the engine begin what follows a bought reward, such as free spins; `priority` counts from 1. */
  JsRunFlowListener_Run(skuId: number, priority: number): void;
}
