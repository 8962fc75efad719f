import type { Handle } from "./values";

/** What the engine's marketing logic offers to marketing handlers. */
export interface MarketingToolsOperations {
  /** Has the engine ask the client's marketing handlers from now on. */
  JsFeaturesMMTools_EnableJS(): void;
  JsFeaturesMMTools_AddResourcePath(name: string, path: string): void;
  /** Returns the folder that was added under that name, or an empty text. */
  JsFeaturesMMTools_GetResourcePath(name: string): string;
  JsFeaturesMMTools_DownloadDefaultResource(
    featureName: string,
    listener: Handle,
    handler: () => void,
    clearEventListen: boolean,
  ): void;
  JsFeaturesMMTools_ConsumeDeeplink(): void;
  JsFeaturesMMTools_GetBuyTriggerId(): number;
  JsFeaturesMMTools_IsPurchaseRestoring(offerId: string): boolean;
  JsFeaturesMMTools_IsPurchaseRestoringWithSkuId(skuId: number): boolean;
  JsFeaturesMMTools_SetFeatureStructureId(name: string, id: number): void;
  /** Returns the path of an icon without its extension. An `index` below 0 isn't part of the path. */
  JsFeaturesMMTools_GetCustomIconPath(
    skuId: number,
    folder: string,
    trigger: number,
    index: number,
    skuDataText: string,
  ): string;
}
