import type { Handle } from "./values";

/** What the engine's marketing logic offers to marketing handlers. */
export interface MarketingToolsOperations {
  /** From here on the engine asks the layer's marketing handlers. */
  JsFeaturesMMTools_EnableJS(): void;
  JsFeaturesMMTools_AddResourcePath(name: string, path: string): void;
  /** The folder under that name, or an empty text. */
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
  /** Without the extension. An index below 0 stands for none. */
  JsFeaturesMMTools_GetCustomIconPath(
    skuId: number,
    folder: string,
    trigger: number,
    index: number,
    skuDataText: string,
  ): string;
}
