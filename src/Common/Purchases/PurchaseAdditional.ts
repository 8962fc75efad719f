/** Where extra art of a reward item goes: under its own art or on top of it. */
export const PurchaseAdditionalAssetsZOrder = Object.freeze({ Below: 1, Above: 2 } as const);

/** An extra picture on a reward item. */
export interface AdditionalAsset {
  path: string;
  /** One of `PurchaseAdditionalAssetsZOrder`. */
  zOrder: number;
  /** Screens that order the items of a bundle put this SKU ahead of the others. */
  highPriority: boolean;
}

/** Extra art for the reward items of a purchase, by SKU id. */
export class PurchaseAdditionalAssets {
  assetsMap = new Map<number, AdditionalAsset[]>();
}

/** What a screen may say about a purchase besides the option that it buys. */
export class PurchaseAdditional {
  /** True if the screen shows by itself what was bought. */
  withoutConfirmation = false;
  /** One of `eTransactionSourceTypeId`; 0 for none. */
  transactionSourceTypeId = 0;
  isSubscription = false;
  /** For a personal offer: its trigger and its id. */
  triggerId = -1;
  kezOfferId = "";
  /** Whether a payment that the engine restores later is reported, too. */
  callCurrencyCallbackOnRestore = true;
  additionalAssets?: PurchaseAdditionalAssets;
}
