import type { Handle } from "./values";

/** Links into the application: records with an action `ac` and its data `dt`, as JSON text. */
export interface DeepLinkOperations {
  /** Has the engine hand deep links to the client from now on. */
  JsDeepLinkManager_EnableJS(): void;
  JsDeepLinkManager_SetJson(text: string): void;
  /** Keeps a deep link until `LaunchUnprocessedDeeplink`. */
  JsDeepLinkManager_AddUnprocessedDeeplink(text: string): void;
  JsDeepLinkManager_LaunchUnprocessedDeeplink(): void;
  JsDeepLinkManager_IsOpenGameDeepLinkWithAction(): boolean;
  JsDeepLinkManager_GetDeeplinkActionsForFeature(featureName: string): string;
  JsDeepLinkManager_ContinuePromoSequence(node?: Handle): void;
}
