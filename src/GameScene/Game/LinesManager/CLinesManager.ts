import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Shows the pay lines over the reels, one after another, and brings their symbols to life. */
export class CLinesManager extends CSprite {
  /** A getter that only looks the manager up registers nothing: the game may have put an object of its own there. */
  constructor(arg: CProxy | null = null, isRegistered = true) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsLinesManager()));
    if (isRegistered) this.SetJsObject();
  }

  ClearAllLines() {
    engine.JsLinesManagerClearAllLines(this.handle);
  }

  SwitchingLines() {
    engine.JsLinesManagerSwitchingLines(this.handle);
  }

  SetIsSwitchingLine(value: boolean) {
    engine.JsLinesManagerSetIsSwitchingLine(this.handle, value);
  }

  SetCurActiveLine(value: number) {
    engine.JsLinesManagerSetCurActiveLine(this.handle, value);
  }

  GetCurActiveLine(): number {
    return engine.JsLinesManagerGetCurActiveLine(this.handle);
  }

  ActivateLine(idLine: number) {
    engine.JsLinesManagerActivateLine(this.handle, idLine);
  }

  ActivateAllElements() {
    engine.JsLinesManagerActivateAllElements(this.handle);
  }

  ClearAllHeights() {
    engine.JsLinesManagerClearAllHeights(this.handle);
  }

  ShowReelSpin() {
    engine.JsLinesManagerShowReelSpin(this.handle);
  }
}
