/*
 * Wraps a counter whose digits, value and rolling are kept by the engine. The constructor either
 * adopts an existing proxy or has the engine build a counter from fonts and sizes; after that the
 * methods forward to the engine through `engineHandle`. Since no value is stored here,
 * `GetCurrentValue` reads it back from the engine.
 */
import type { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { type Colour, engine } from "#engine";

/** A counter with rolling digits, which has one look for when it is active and one for when it isn't. */
export class CRotatingCounter extends CSprite {
  /** `numSlot` is the number of digits, or the proxy of an existing counter. */
  constructor(
    numSlot: number | CProxy,
    fontPath = "",
    deactiveFontPath = "",
    slotsWidth = 0,
    slotsHeight = 0,
    comaWidth = 0,
    scissorHeight = 0,
    color: readonly number[] = [1, 1, 1, 1],
    increaseSpeed = 1,
  ) {
    // Must come before the number check, as a proxy is a valid first argument too. The remaining
    // arguments are then ignored, because the counter already has its looks.
    if (isInstance(numSlot, CProxy)) {
      super(numSlot);
      // Without this return, the proxy would go on to the number check below and be refused as a
      // wrong argument.
      return;
    }
    if (typeof numSlot !== "number") throw wrongArgument("CRotatingCounter");
    // The cast to `Colour` further down checks nothing at run time, so the length is tested here:
    // [1, 0, 0] throws, while the default of four ones passes. The values themselves aren't
    // checked.
    if (color.length !== 4) {
      throw new TypeError("Cannot construct CRotatingCounter , color array should have 4 elements");
    }
    const counter = engine.JsRotatingCounter(
      numSlot,
      fontPath,
      deactiveFontPath,
      slotsWidth,
      slotsHeight,
      comaWidth,
      scissorHeight,
      color as Colour,
      increaseSpeed,
    );
    // Runs after the engine call because the base class needs the finished handle; nothing before
    // it may touch `this`.
    super(new CProxy(counter));
  }

  // Looks

  GetContainer(): CSprite {
    return new CSprite(new CProxy(engine.JsRotatingCounterGetContainer(this.engineHandle)));
  }

  GetActiveLayer(): CSprite {
    // Wrappers are built anew at each call, so a caller that needs the layer often can keep the
    // result.
    return new CSprite(new CProxy(engine.JsRotatingCounterGetActiveLayer(this.engineHandle)));
  }

  GetDeactiveLayer(): CSprite {
    return new CSprite(new CProxy(engine.JsRotatingCounterGetDeactiveLayer(this.engineHandle)));
  }

  SetActivation(active: boolean, playSound: boolean) {
    engine.JsRotatingCounterSetActivation(this.engineHandle, active, playSound);
  }

  SetActivationSound(sound: CBaseSound) {
    // A sound is required here: the parameter type has no null, and the handle is taken with
    // `handleOf`.
    engine.JsRotatingCounterSetActivationSound(this.engineHandle, handleOf(sound));
  }

  SetDeActivationSound(sound: CBaseSound) {
    engine.JsRotatingCounterSetDeActivationSound(this.engineHandle, handleOf(sound));
  }

  // The value

  InitValue(value: number, wait = 0) {
    engine.JsRotatingCounterInitValue(this.engineHandle, value, wait);
  }

  RemoveWaitingTime() {
    engine.JsRotatingCounterRemoveWaitingTime(this.engineHandle);
  }

  /** Rolls to the value. */
  SwitchTo(value: number, swaped = false) {
    engine.JsRotatingCounterSwitchTo(this.engineHandle, value, swaped);
  }

  SetValue(value: number) {
    engine.JsRotatingCounterSetValue(this.engineHandle, value);
  }

  UpdateMaxValue(value: number) {
    engine.JsRotatingCounterUpdateMaxValue(this.engineHandle, value);
  }

  GetCurrentValue(): number {
    return engine.JsRotatingCounterGetCurrentValue(this.engineHandle);
  }

  /** With true, `SetValue` rolls to the value, rather than show it at once. */
  SetSmoothSet(state: boolean) {
    engine.JsRotatingCounterSetSmoothSet(this.engineHandle, state);
  }

  /**
   * Takes the speed with the call, whereas `SetValue` and `SwitchTo` take none.
   */
  SmoothSetValue(value: number, increaseSpeed: number) {
    engine.JsRotatingCounterSmoothSetValue(this.engineHandle, value, increaseSpeed);
  }

  PauseCounter(value: boolean) {
    engine.JsRotatingCounterPauseCounter(this.engineHandle, value);
  }

  /**
   * The engine's answer is passed on as `unknown`, so a caller has to narrow its type before using
   * it.
   */
  SetOnEndRotateHandler(node: CNode, callback: () => void): unknown {
    return engine.JsRotatingCounterSetOnEndRotateHandler(this.engineHandle, handleOf(node), callback);
  }

  // How the number is written

  SetAlign(align: number, shift: number) {
    engine.JsRotatingCounterSetAlign(this.engineHandle, align, shift);
  }

  SetSuffix(suffix: boolean) {
    engine.JsRotatingCounterSetSuffix(this.engineHandle, suffix);
  }

  SetMinSuffixValue(value: number) {
    engine.JsRotatingCounterSetMinSuffixValue(this.engineHandle, value);
  }

  SetRoundNum(value: number) {
    engine.JsRotatingCounterSetRoundNum(this.engineHandle, value);
  }
}
