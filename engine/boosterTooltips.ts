import type { Handle } from "./values";

/**
 * Tooltips on experience boosters, of three kinds. Each kind also has the operations of the kinds above it. Durations
 * are in seconds.
 */
export interface BoosterTooltipOperations {
  /** Where the pointer of a tooltip sits. */
  CursorPosition: { eMiddle: number };
  TooltipSize: { eBig: number };

  JsXPBoosterTimeUpTooltip(cursorPosition: number, duration: number): Handle;
  JsXPBoosterTimeUpTooltipSetOnHideHandler(tooltip: Handle, listener: Handle, callback: () => void): void;
  JsXPBoosterTimeUpTooltipOnDeleteHandler(tooltip: Handle, listener: Handle, callback: () => void): void;
  JsXPBoosterTimeUpTooltipShow(tooltip: Handle, drawAfter?: Handle): void;
  JsXPBoosterTimeUpTooltipHide(tooltip: Handle): void;

  JsXPBoosterQueueTooltip(cursorPosition: number, tooltipSize: number, duration: number): Handle;
  JsXPBoosterQueueTooltipSetMultiplierActivatedText(tooltip: Handle, multiplier: number): void;
  JsXPBoosterQueueTooltipSetBoosterQueueText(tooltip: Handle): void;
  JsXPBoosterQueueTooltipSetAboutToExpireState(tooltip: Handle, value: boolean): void;

  JsXPBoosterQueueTimeUpTooltip(cursorPosition: number): Handle;
}
