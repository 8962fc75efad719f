import type { CBaseSound } from "#CorvelFramework/CBaseSound";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { type Colour, engine } from "#engine";

/** A counter on rolling digits that stands alone, with a look for when it is active and one for when it isn't. */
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
    if (isInstance(numSlot, CProxy)) {
      super(numSlot);
      return;
    }
    if (typeof numSlot !== "number") throw wrongArgument("CRotatingCounter");
    if (color.length !== 4) {
      throw new TypeError("Cannot construct CRotatingCounter , color array should have 4 elements");
    }
    const sizes = [slotsWidth, slotsHeight, comaWidth, scissorHeight] as const;
    const counter = engine.JsRotatingCounter(
      numSlot,
      fontPath,
      deactiveFontPath,
      ...sizes,
      color as Colour,
      increaseSpeed,
    );
    super(new CProxy(counter));
  }

  // Looks

  GetContainer(): CSprite {
    return new CSprite(new CProxy(engine.JsRotatingCounterGetContainer(this.handle)));
  }

  GetActiveLayer(): CSprite {
    return new CSprite(new CProxy(engine.JsRotatingCounterGetActiveLayer(this.handle)));
  }

  GetDeactiveLayer(): CSprite {
    return new CSprite(new CProxy(engine.JsRotatingCounterGetDeactiveLayer(this.handle)));
  }

  SetActivation(active: boolean, playSound: boolean) {
    engine.JsRotatingCounterSetActivation(this.handle, active, playSound);
  }

  SetActivationSound(sound: CBaseSound) {
    engine.JsRotatingCounterSetActivationSound(this.handle, sound.handle);
  }

  SetDeActivationSound(sound: CBaseSound) {
    engine.JsRotatingCounterSetDeActivationSound(this.handle, sound.handle);
  }

  // The value

  InitValue(value: number, wait = 0) {
    engine.JsRotatingCounterInitValue(this.handle, value, wait);
  }

  RemoveWaitingTime() {
    engine.JsRotatingCounterRemoveWaitingTime(this.handle);
  }

  /** Rolls to the value. */
  SwitchTo(value: number, swaped = false) {
    engine.JsRotatingCounterSwitchTo(this.handle, value, swaped);
  }

  SetValue(value: number) {
    engine.JsRotatingCounterSetValue(this.handle, value);
  }

  UpdateMaxValue(value: number) {
    engine.JsRotatingCounterUpdateMaxValue(this.handle, value);
  }

  GetCurrentValue(): number {
    return engine.JsRotatingCounterGetCurrentValue(this.handle);
  }

  /** Whether `SetValue` counts to the value. */
  SetSmoothSet(state: boolean) {
    engine.JsRotatingCounterSetSmoothSet(this.handle, state);
  }

  SmoothSetValue(value: number, increaseSpeed: number) {
    engine.JsRotatingCounterSmoothSetValue(this.handle, value, increaseSpeed);
  }

  PauseCounter(value: boolean) {
    engine.JsRotatingCounterPauseCounter(this.handle, value);
  }

  SetOnEndRotateHandler(node: CNode, callback: () => void): unknown {
    return engine.JsRotatingCounterSetOnEndRotateHandler(this.handle, node.handle, callback);
  }

  // How it is written

  SetAlign(align: number, shift: number) {
    engine.JsRotatingCounterSetAlign(this.handle, align, shift);
  }

  SetSuffix(suffix: boolean) {
    engine.JsRotatingCounterSetSuffix(this.handle, suffix);
  }

  SetMinSuffixValue(value: number) {
    engine.JsRotatingCounterSetMinSuffixValue(this.handle, value);
  }

  SetRoundNum(value: number) {
    engine.JsRotatingCounterSetRoundNum(this.handle, value);
  }
}
