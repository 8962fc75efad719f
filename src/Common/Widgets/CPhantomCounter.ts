import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A counter with a number of rolling digits, in the font of a file or of a label. */
export class CPhantomCounter extends CSprite {
  constructor(numSlot: number, font: CBMFontLabel | string = "", scissorHeight = 0) {
    super(proxyOf(numSlot, font, scissorHeight));
  }

  InitValue(value: number, wait = 0) {
    engine.JsPhantomCounterInitValue(this.handle, value, wait);
  }

  /** Rolls to the value. */
  SwitchTo(value: number, swaped = false) {
    engine.JsPhantomCounterSwitchTo(this.handle, value, swaped);
  }

  SetValue(value: number) {
    engine.JsPhantomCounterSetValue(this.handle, value);
  }

  UpdateMaxValue(value: number) {
    engine.JsPhantomCounterUpdateMaxValue(this.handle, value);
  }

  GetCurrentValue(): number {
    return engine.JsPhantomCounterGetCurrentValue(this.handle);
  }

  SetAlign(align: number): this {
    engine.JsPhantomCounterSetAlign(this.handle, align);
    return this;
  }

  GetAlign(): number {
    return engine.JsPhantomCounterGetAlign(this.handle);
  }

  RemoveWaitingTime() {
    engine.JsPhantomCounterRemoveWaitingTime(this.handle);
  }

  SetOnEndRotateHandler(node: CNode, callback: () => void) {
    return engine.JsPhantomCounterSetOnEndRotateHandler(this.handle, node.handle, callback);
  }

  PauseCounter(value: boolean) {
    engine.JsPhantomCounterPauseCounter(this.handle, value);
  }

  GetElementRotateSpeed(): number {
    return engine.JsPhantomCounterGetElementRotateSpeed(this.handle);
  }

  SetElementRotateSpeed(value: number) {
    engine.JsPhantomCounterSetElementRotateSpeed(this.handle, value);
  }

  GetGrowSpeed(): number {
    return engine.JsPhantomCounterGetGrowSpeed(this.handle);
  }

  SetGrowSpeed(value: number) {
    engine.JsPhantomCounterSetGrowSpeed(this.handle, value);
  }
}

function proxyOf(numSlot: unknown, font: unknown, scissorHeight: unknown): CProxy {
  if (typeof numSlot === "number" && typeof scissorHeight === "number") {
    if (isInstance(font, CBMFontLabel)) return new CProxy(engine.JsPhantomCounter(numSlot, font.handle, scissorHeight));
    if (typeof font === "string") return new CProxy(engine.JsPhantomCounter(numSlot, font, scissorHeight));
  }
  throw wrongArgument("CPhantomCounter");
}
