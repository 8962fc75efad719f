import type { Handle } from "./values";

/** The popups of collectible features: they load their art by a loader of the engine's, and may turn the screen. */
export interface CollectiblePopupOperations {
  JsCollectibleBasePopUp(typeAnim: number, endLoadDelay: number, finalFadeOpacity: number): Handle;
  JsCollectibleBasePopUp_ShouldChangeOrientation(popup: Handle): boolean;
  JsCollectibleBasePopUp_ChangeOrientation(popup: Handle): void;
  /** Returns whether the loader has something to do. */
  JsCollectibleBasePopUp_BackgroundLoading(popup: Handle, loader: Handle): boolean;
  JsCollectibleBase_OnClose(popup: Handle): void;
}
