import type { Handle } from "./values";

/** `text` is the page. If `result` isn't `Success`, there is a `message` in its place. */
export type PageAnswer = (text: string, result: number, message: string) => void;

/** The engine's client of the storefront, which sells payment pages and personal offers. */
export interface StorefrontOperations {
  /** `Success` is 0. */
  eKezPaymentPageResult: Record<"Success" | "Error" | "NotFound", number>;
  /** The kinds of screens that show personal offers. `InboxOffer` is also the trigger id of the inbox's offers. */
  eKezActiveOfferTypeId: Record<"InboxOffer" | "MultipleCTA" | "UpSell" | "RegularAds" | "BuyAll", number>;
  /** What an item of an art pack is; `Resource` is a folder of art. */
  eKezAssetType: Record<"Resource", number>;

  /** Calls back later, or inside the call when the engine has the page already. */
  JsKezManager_LoadPageForTypeID(pageTypeId: number, owner: Handle, callback: PageAnswer): void;
  JsKezManager_LoadPageForID(pageId: number, owner: Handle, callback: PageAnswer): void;
  JsKezManager_IsCouponShowOldValues(couponId: unknown): boolean;
  /** The addresses of the storefront's services as JSON text, or null while there is no storefront. */
  JsKezManager_GetEndpoints(): string | null;
  JsKezManager_PerformPurchasesRestore(activityOwner: Handle, callbackOwner: Handle, callback: () => void): void;

  /** Fetches an art pack. Ends with one call: of `onSuccess`, which gets the pack as JSON text, or of `onFail`. */
  JsKezAssetsManager_GetAssetById(
    assetId: string,
    owner: Handle,
    onSuccess: (text: string) => void,
    onFail: (message: string) => void,
    /** Gets the description of the pack as JSON text, before its files are there. */
    onInfo: (text: string) => void,
    onLoading: (progress: string) => void,
    priority: number,
    reloadDescription: boolean,
  ): void;
  /** The pack as JSON text; empty when the engine doesn't have it. */
  JsKezAssetsManager_GetCachedAsset(assetId: string): string;
  JsKezAssetsManager_RemoveAssetByID(assetId: string): void;

  JsKezActiveOffersCache_RefreshCache(owner: Handle, callback: () => void): void;
  /** The offer of a trigger as JSON text; empty when there is none. */
  JsKezActiveOffersCache_GetOffer(triggerId: number): string;

  JsKezRequestTriggerOffer(triggerId: number, triggerParam: string): Handle;
}
