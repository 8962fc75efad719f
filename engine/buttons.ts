/*
 * Declares the calls that build buttons and check boxes, give them a sprite for each state and
 * connect them to callbacks. A constructor returns the handle that the other calls take first.
 * Sprites can come with the constructor or through the setters later, and input comes back through
 * handlers registered with a listener and a callback. Check boxes have their own group of calls,
 * with separate sprites for on and off.
 */
import type { Handle, Vector } from "./values";

/** Pressable controls. */
export interface ButtonOperations {
  /**
   * The sprites are optional but positional: to give only a disabled one, pass `undefined` for the
   * first two. The getters below return null where there is no sprite.
   */
  JsButton(normal?: Handle, pressed?: Handle, disabled?: Handle): Handle;
  /**
   * `delActions` has no default here or in the next three setters, so each call has to decide it.
   */
  JsButtonSetNormal(button: Handle, sprite: Handle, delActions: boolean): void;
  JsButtonSetNormalHover(button: Handle, sprite: Handle, delActions: boolean): void;
  JsButtonSetPressed(button: Handle, sprite: Handle, delActions: boolean): void;
  JsButtonSetDisabled(button: Handle, sprite: Handle, delActions: boolean): void;
  JsButtonGetNormal(button: Handle): Handle | null;
  JsButtonGetPressed(button: Handle): Handle | null;
  JsButtonGetDisabled(button: Handle): Handle | null;
  JsButtonSetNormalScaleAnim(button: Handle, value: boolean): void;
  JsButtonSetSize(button: Handle, width: number, height: number): void;
  JsButtonSetAnchorPoint(button: Handle, x: number, y: number): void;
  JsButtonSetEnable(button: Handle, enabled: boolean): void;
  JsButtonGetEnabled(button: Handle): boolean;
  JsButtonSetOnPressHandler(button: Handle, listener: Handle, callback: () => void): void;
  JsButtonSetOnSelectHandler(button: Handle, listener: Handle, callback: () => void): void;
  JsButtonSetOnUnSelectHandler(button: Handle, listener: Handle, callback: () => void): void;
  JsButtonSetOnMouseSelectHandler(button: Handle, listener: Handle, callback: () => void): void;
  JsButtonSetOnMouseUnSelectHandler(button: Handle, listener: Handle, callback: () => void): void;
  JsButton_SetOnLongPressHandler(button: Handle, listener: Handle, callback: () => void): void;
  /**
   * Belongs with `JsButton_SetOnLongPressHandler`, which takes no time itself.
   */
  JsButton_SetLongPressTime(button: Handle, longPressTime: number): void;
  JsButton_SetProcessClick_afterLongPress(button: Handle, isProcess: boolean): void;
  JsButton_RemoveAllOnPressEventListeners(button: Handle): void;
  /** Removes the handlers of every kind. */
  JsButton_RemoveButtonEvents(button: Handle): void;
  /**
   * Switching touches is separate from `JsButtonSetEnable` and has no getter here, so a caller
   * that must restore the earlier setting has to remember it.
   */
  JsButtonSetTouchesOFF(button: Handle): void;
  JsButtonSetTouchesON(button: Handle): void;
  JsButtonSetOnOverButton(button: Handle, value: boolean): void;
  /** Lets the player scroll what lies behind with a drag that starts on the button and leaves the `touchZone`. */
  JsButton_EnableScrollingThroughButton(button: Handle, enable: boolean, touchZone: Vector): void;
  JsButton_SetPressedScale(button: Handle, scale: number): void;
  /**
   * Returns one `Vector`, but the setter wants width and height as two numbers, so a saved size
   * must be split before it is put back.
   */
  JsButton_GetPressedRectSize(button: Handle): Vector;
  JsButton_SetPressedRectSize(button: Handle, width: number, height: number): void;
  JsButtonSetCheckVisiblityWithParent(button: Handle, checkVisiblityWithParent: boolean): void;
  JsButtonGetCheckVisiblityWithParent(button: Handle): boolean;

  /**
   * `state` comes third: `JsCheckBox(on, off, true)` passes both sprites and a starting state of
   * true.
   */
  JsCheckBox(on?: Handle, off?: Handle, state?: boolean): Handle;
  JsCheckBoxSetOn(checkBox: Handle, sprite: Handle): void;
  JsCheckBoxSetOff(checkBox: Handle, sprite: Handle): void;
  JsCheckBoxSetDisabled(checkBox: Handle, sprite: Handle): void;
  /**
   * No getter here returns this sprite, unlike the one of `JsCheckBoxSetDisabled`; keep the handle
   * if it is needed again.
   */
  JsCheckBoxSetDisabledOn(checkBox: Handle, sprite: Handle): void;
  JsCheckBoxSetSelectOn(checkBox: Handle, sprite: Handle): void;
  JsCheckBoxSetSelectOff(checkBox: Handle, sprite: Handle): void;
  /**
   * Takes both sprites in one call, `on` before `off`. Both are plain handles, so the type checker
   * doesn't notice when they are swapped.
   */
  JsCheckBoxSetSelect(checkBox: Handle, on: Handle, off: Handle): void;
  JsCheckBoxCreateOnHover(checkBox: Handle, sprite: Handle, useDefaultParams: boolean): void;
  JsCheckBoxCreateOffHover(checkBox: Handle, sprite: Handle, useDefaultParams: boolean): void;
  JsCheckBoxSetAutoHoverDisabled(checkBox: Handle, value: boolean): void;
  JsCheckBoxGetOn(checkBox: Handle): Handle | null;
  JsCheckBoxGetOff(checkBox: Handle): Handle | null;
  JsCheckBoxGetDisabled(checkBox: Handle): Handle | null;
  JsCheckBoxGetSelectOn(checkBox: Handle): Handle | null;
  JsCheckBoxGetSelectOff(checkBox: Handle): Handle | null;
  JsCheckBoxSetOnPressHandler(checkBox: Handle, listener: Handle, callback: () => void): void;
  JsCheckBoxSetOnMouseSelectHandler(checkBox: Handle, listener: Handle, callback: () => void): void;
  JsCheckBoxSetState(checkBox: Handle, active: boolean): void;
  JsCheckBoxGetState(checkBox: Handle): boolean;
  /**
   * This `state` is the enabled flag, not the on or off value that `JsCheckBoxGetState` returns.
   */
  JsCheckBoxSetEnable(checkBox: Handle, state: boolean): void;
  JsCheckBoxSelect(checkBox: Handle): void;
  JsCheckBoxUnselect(checkBox: Handle): void;
}
