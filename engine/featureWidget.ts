import type { Handle } from "./values";

/** The widgets of features that the engine places itself, and what it draws around them. */
export interface FeatureWidgetOperations {
  JsFeatureWidget(arg: null): Handle;
  JsFeatureWidget_UIResize(widget: Handle, width: number, height: number): void;
  JsFeatureWidget_UpdateCollectedItemsCount(widget: Handle, count: number): void;
  JsFeatureWidget_ShowDotBadge(widget: Handle, isShown: boolean): void;
  JsFeatureWidget_ShowClockBadge(widget: Handle, isShown: boolean): void;
}
