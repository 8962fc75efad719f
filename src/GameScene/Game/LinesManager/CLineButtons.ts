import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The buttons of the control panel that select the pay lines. */
export class CLineButtons extends CSprite {
  constructor(arg?: CProxy) {
    if (!isInstance(arg, CProxy)) throw new Error("CLineButtons constructor wrong arg type");
    super(arg);
  }

  SetLineSelect(lines: number, permanentLabels = false) {
    engine.JsLineButtonsSetLineSelect(this.engineHandle, lines, permanentLabels);
  }

  GetLineSelect(): number {
    return engine.JsLineButtonsGetLineSelect(this.engineHandle);
  }
}
