import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A counter with `numSlot` rolling digits, in the font of a file or of a label. */
export class CPhantomCounter extends CSprite {
  constructor(numSlot: number, font: CBMFontLabel | string = "", scissorHeight = 0) {
    super(proxyOf(numSlot, font, scissorHeight));
  }

  InitValue(value: number, wait = 0) {
    engine.JsPhantomCounterInitValue(this.engineHandle, value, wait);
  }

  /** Rolls to the value. */
  SwitchTo(value: number, swaped = false) {
    engine.JsPhantomCounterSwitchTo(this.engineHandle, value, swaped);
  }

  SetValue(value: number) {
    engine.JsPhantomCounterSetValue(this.engineHandle, value);
  }

  UpdateMaxValue(value: number) {
    engine.JsPhantomCounterUpdateMaxValue(this.engineHandle, value);
  }

  GetCurrentValue(): number {
    return engine.JsPhantomCounterGetCurrentValue(this.engineHandle);
  }

  SetAlign(align: number): this {
    engine.JsPhantomCounterSetAlign(this.engineHandle, align);
    return this;
  }

  GetAlign(): number {
    return engine.JsPhantomCounterGetAlign(this.engineHandle);
  }

  RemoveWaitingTime() {
    engine.JsPhantomCounterRemoveWaitingTime(this.engineHandle);
  }

  SetOnEndRotateHandler(node: CNode, callback: () => void) {
    return engine.JsPhantomCounterSetOnEndRotateHandler(this.engineHandle, handleOf(node), callback);
  }

  PauseCounter(value: boolean) {
    engine.JsPhantomCounterPauseCounter(this.engineHandle, value);
  }

  GetElementRotateSpeed(): number {
    return engine.JsPhantomCounterGetElementRotateSpeed(this.engineHandle);
  }

  SetElementRotateSpeed(value: number) {
    engine.JsPhantomCounterSetElementRotateSpeed(this.engineHandle, value);
  }

  GetGrowSpeed(): number {
    return engine.JsPhantomCounterGetGrowSpeed(this.engineHandle);
  }

  SetGrowSpeed(value: number) {
    engine.JsPhantomCounterSetGrowSpeed(this.engineHandle, value);
  }
}

function proxyOf(numSlot: unknown, font: unknown, scissorHeight: unknown): CProxy {
  if (typeof numSlot === "number" && typeof scissorHeight === "number") {
    if (isInstance(font, CBMFontLabel))
      return new CProxy(engine.JsPhantomCounter(numSlot, handleOf(font), scissorHeight));
    if (typeof font === "string") return new CProxy(engine.JsPhantomCounter(numSlot, font, scissorHeight));
  }
  throw wrongArgument("CPhantomCounter");
}
