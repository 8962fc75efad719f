import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Wraps a frame-by-frame animation that the engine made. */
export class CAnimation extends CSprite {
  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw new Error("Please provide proxy argument.");
    super(arg);
  }

  /** The engine takes the listener as it is, not its handle. */
  SetFrameStartHandler(frame: number, listener: CNode, callback: () => void) {
    engine.JsAnimationSetFrameStartHandler(this.engineHandle, frame, listener, callback);
  }

  GetFrameNum(): number {
    return engine.JsAnimationGetFrameNum(this.engineHandle);
  }

  SetFrame(frame: number): this {
    engine.JsAnimation_SetFrame(this.engineHandle, frame);
    return this;
  }

  ClearFrameEvents() {
    return engine.JsAnimation_ClearFrameEvents(this.engineHandle);
  }
}
