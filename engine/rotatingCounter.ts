import type { Colour, Handle } from "./values";

/** A counter on rolling digits that stands alone, with a look for when it is active and one for when it isn't. */
export interface RotatingCounterOperations {
  JsRotatingCounter(
    numSlot: number,
    fontPath: string,
    deactiveFontPath: string,
    slotsWidth: number,
    slotsHeight: number,
    comaWidth: number,
    scissorHeight: number,
    color: Colour,
    increaseSpeed: number,
  ): Handle;
  JsRotatingCounterGetContainer(counter: Handle): Handle;
  JsRotatingCounterGetActiveLayer(counter: Handle): Handle;
  JsRotatingCounterGetDeactiveLayer(counter: Handle): Handle;
  JsRotatingCounterSetActivation(counter: Handle, active: boolean, playSound: boolean): void;
  JsRotatingCounterSetActivationSound(counter: Handle, sound: Handle): void;
  JsRotatingCounterSetDeActivationSound(counter: Handle, sound: Handle): void;

  /** Shows the value; the next change begins after `wait` seconds. */
  JsRotatingCounterInitValue(counter: Handle, value: number, wait: number): void;
  JsRotatingCounterRemoveWaitingTime(counter: Handle): void;
  JsRotatingCounterSwitchTo(counter: Handle, value: number, swaped: boolean): void;
  JsRotatingCounterSetValue(counter: Handle, value: number): void;
  /** Sets the highest value that the counter shows. */
  JsRotatingCounterUpdateMaxValue(counter: Handle, value: number): void;
  JsRotatingCounterGetCurrentValue(counter: Handle): number;
  JsRotatingCounterSetSmoothSet(counter: Handle, state: boolean): void;
  JsRotatingCounterSmoothSetValue(counter: Handle, value: number, increaseSpeed: number): void;
  JsRotatingCounterPauseCounter(counter: Handle, value: boolean): void;
  JsRotatingCounterSetOnEndRotateHandler(counter: Handle, listener: Handle, callback: () => void): unknown;

  JsRotatingCounterSetAlign(counter: Handle, align: number, shift: number): void;
  JsRotatingCounterSetSuffix(counter: Handle, suffix: boolean): void;
  /** The least number that is written in the short form. */
  JsRotatingCounterSetMinSuffixValue(counter: Handle, value: number): void;
  JsRotatingCounterSetRoundNum(counter: Handle, value: number): void;
}
