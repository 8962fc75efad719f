import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { LinesManagerCalls } from "#engine/client";

/** Shows the pay lines over the reels, one after another, and plays the animations of their symbols. */
export class CLinesManager extends CSprite implements LinesManagerCalls {
  /** With `isRegistered`, the engine calls this object from now on, in place of any that a game has registered. */
  constructor(arg: CProxy | null = null, isRegistered = true) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsLinesManager()));
    if (isRegistered) this.SetJsObject();
  }

  ClearAllLines() {
    engine.JsLinesManagerClearAllLines(this.engineHandle);
  }

  SwitchingLines() {
    engine.JsLinesManagerSwitchingLines(this.engineHandle);
  }

  SetIsSwitchingLine(value: boolean) {
    engine.JsLinesManagerSetIsSwitchingLine(this.engineHandle, value);
  }

  SetCurActiveLine(value: number) {
    engine.JsLinesManagerSetCurActiveLine(this.engineHandle, value);
  }

  GetCurActiveLine(): number {
    return engine.JsLinesManagerGetCurActiveLine(this.engineHandle);
  }

  ActivateLine(idLine: number) {
    engine.JsLinesManagerActivateLine(this.engineHandle, idLine);
  }

  ActivateAllElements() {
    engine.JsLinesManagerActivateAllElements(this.engineHandle);
  }

  ClearAllHeights() {
    engine.JsLinesManagerClearAllHeights(this.engineHandle);
  }

  ShowReelSpin() {
    engine.JsLinesManagerShowReelSpin(this.engineHandle);
  }
}
