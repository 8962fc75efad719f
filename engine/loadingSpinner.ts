import type { Handle } from "./values";

/** The loading indicator under a node. */
export interface LoadingSpinnerOperations {
  /** The sizes of the spinner. */
  eLoaderActivityType: Record<"eLAT_mid" | "eLAT_big", number>;
  JsLoadingSpinnerAddActivity(parent: Handle, type: number, x: number, y: number, switchOffTouches: boolean): Handle;
  JsLoadingSpinnerRemoveActivity(parent: Handle, switchOnTouches: boolean): void;
  JsLoaderActivitySetText(activity: Handle, text: string): void;
}
