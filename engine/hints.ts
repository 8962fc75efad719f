/*
 * Covers three layers of short-lived help on the screen: single hints, tooltips drawn from a
 * composition, and managers that look tooltips up by name. Hints and tooltips are made first and
 * then set up through their handles, with callbacks for showing and hiding. A tooltip given to a
 * manager can afterwards be shown, hidden and found by the name it was added under.
 */
import type { Handle } from "./values";

/** Hints, tooltips, and managers that keep tooltips by name. Times are in seconds. */
export interface HintOperations {
  /** Who animates a hint: the engine, or its owner. */
  eHintFlowType: { e_defaultFlow: number; e_aeAnimFlow: number };

  /**
   * `flow` is one of the numbers in `eHintFlowType`, and is settled here: no other operation on a
   * hint takes it.
   */
  JsHint(flow: number): Handle;
  JsHintShow(hint: Handle): void;
  JsHintHide(hint: Handle): void;
  JsHintQuickHide(hint: Handle): void;
  JsHintIsShow(hint: Handle): boolean;
  JsHintSetShowTime(hint: Handle, showTime: number): void;
  JsHintSetPressDetecter(hint: Handle, sprite: Handle): void;
  JsHintSetAutoDelete(hint: Handle, autoDelete: boolean): void;
  JsHintIsAutoDelete(hint: Handle): boolean;
  JsHintGetShowState(hint: Handle): number;
  JsHintSetIsHideByOtherTouch(hint: Handle, value: boolean): void;
  JsHintSetShouldPassTouch(hint: Handle, value: boolean): void;
  /**
   * This and the next two setters each stand for one state and take no value, whereas
   * `JsHintGetShowState` gives the state back as a number.
   */
  JsHintSetHintStateStartShow(hint: Handle): void;
  JsHintSetHintStateShow(hint: Handle): void;
  JsHintSetHintStateHide(hint: Handle): void;
  JsHintSetOnStartShowCallback(hint: Handle, listener: Handle, callback: () => void): void;
  JsHintAddDisposableStartShowCallback(hint: Handle, listener: Handle, callback: () => void): void;
  JsHintSetOnStartHideCallback(hint: Handle, listener: Handle, callback: () => void): void;
  JsHintAddDisposableStartHideCallback(hint: Handle, listener: Handle, callback: () => void): void;
  JsHintSetOnShowEventCallback(hint: Handle, listener: Handle, callback: () => void): void;
  JsHintSetOnHidedEventCallback(hint: Handle, listener: Handle, callback: () => void): void;
  JsHintAddDisposableHidedEventHandler(hint: Handle, listener: Handle, callback: () => void): void;

  /** A tooltip drawn by the composition of that path. */
  JsTooltip(path: string): Handle;
  /**
   * One operation serves both lasting and disposable handlers, chosen by `isDisposable`; hints
   * have a separate operation for each. The flag comes before the handler.
   */
  JsTooltip_AddShowHandler(tooltip: Handle, listener: Handle, isDisposable: boolean, handler: () => void): void;
  JsTooltip_AddHideHandler(tooltip: Handle, listener: Handle, isDisposable: boolean, handler: () => void): void;
  JsTooltip_FirstLayer(tooltip: Handle, name: string, isPath: boolean): Handle | null;
  JsTooltip_SetClosedByTouch(tooltip: Handle, isClosed: boolean): void;
  JsTooltip_SetCustomButtonName(tooltip: Handle, name: string): void;
  JsTooltip_AddCustomButtonPressHandler(
    tooltip: Handle,
    listener: Handle,
    isDisposable: boolean,
    handler: () => void,
  ): void;
  /** Whether the manager hides the tooltip when it shows another one. */
  JsTooltip_SetUseManagerRules(tooltip: Handle, useManagerRules: boolean): void;

  JsTooltipManager(): Handle;
  /**
   * The name is the key for later calls, so `JsTooltipManager_ShowTooltip` must be given the same
   * string.
   */
  JsTooltipManager_AddTooltip(manager: Handle, name: string, player: Handle): void;
  /** A close time of -1 stands for that of the manager. */
  JsTooltipManager_ShowTooltip(
    manager: Handle,
    name: string,
    automatic: boolean,
    callback: (() => void) | null,
    manualCloseTime: number,
    automaticCloseTime: number,
  ): void;
  /**
   * Accepts either the name or the tooltip's handle, unlike showing and finding, which go by name
   * alone.
   */
  JsTooltipManager_HideTooltip(manager: Handle, tooltip: string | Handle, fastHide: boolean): void;
  JsTooltipManager_HideAllTooltips(manager: Handle, quickHide: boolean): void;
  JsTooltipManager_GetTooltip(manager: Handle, name: string): Handle | null;
  JsTooltipManager_GetTooltipOnScreen(manager: Handle): Handle | null;
  /** Returns null, false or 0 when the tooltip isn't on the screen. */
  JsTooltipManager_IsTooltipOnScreen(manager: Handle, name: string): Handle | null | false | 0;
  /**
   * Used when `manualCloseTime` is -1: after a value of 5 here, showing with -1 means 5 seconds,
   * and showing with 3 means 3.
   */
  JsTooltipManager_SetManualCloseTime(manager: Handle, value: number): void;
  /**
   * The same fallback for `automaticCloseTime`, kept apart from the manual one, so set both if
   * both should change.
   */
  JsTooltipManager_SetAutomaticCloseTime(manager: Handle, value: number): void;
}
