import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { LinesManagerCalls } from "#engine/client";

/** Shows the pay lines over the reels, one after another, and brings their symbols to life. */
export class CLinesManager extends CSprite implements LinesManagerCalls {
  /** A getter that only looks the manager up registers nothing: the game may have put an object of its own there. */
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
