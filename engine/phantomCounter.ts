import type { Handle } from "./values";

/** A counter whose digits roll to the next value. */
export interface PhantomCounterOperations {
  /** The font is a path or a label. */
  JsPhantomCounter(numSlot: number, font: string | Handle, scissorHeight: number): Handle;
  /** Shows the value; the next change begins after `wait` seconds. */
  JsPhantomCounterInitValue(counter: Handle, value: number, wait: number): void;
  JsPhantomCounterRemoveWaitingTime(counter: Handle): void;
  JsPhantomCounterSwitchTo(counter: Handle, value: number, swaped: boolean): void;
  JsPhantomCounterSetValue(counter: Handle, value: number): void;
  /** Sets the highest value that the counter shows. */
  JsPhantomCounterUpdateMaxValue(counter: Handle, value: number): void;
  JsPhantomCounterGetCurrentValue(counter: Handle): number;
  JsPhantomCounterSetAlign(counter: Handle, align: number): void;
  JsPhantomCounterGetAlign(counter: Handle): number;
  JsPhantomCounterSetOnEndRotateHandler(counter: Handle, listener: Handle, callback: () => void): void;
  JsPhantomCounterPauseCounter(counter: Handle, isPaused: boolean): void;
  JsPhantomCounterGetElementRotateSpeed(counter: Handle): number;
  JsPhantomCounterSetElementRotateSpeed(counter: Handle, speed: number): void;
  /** The speed of the counter: a change of its value takes 1 / speed seconds. */
  JsPhantomCounterGetGrowSpeed(counter: Handle): number;
  JsPhantomCounterSetGrowSpeed(counter: Handle, speed: number): void;
}
