/*
 * Passes a scroll bar's own setting to the engine by handle and inherits the rest from the
 * composition item.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { AECompitem } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitem";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Wraps the scroll bar that stands beside a scrolling area. */
export class AECompitemScrollBar extends AECompitem {
  constructor(arg: CProxy) {
    // This has to come before super, whose own check would name AECompitem in the error.
    if (!isInstance(arg, CProxy)) throw wrongArgument("AECompitemScrollBar");
    super(arg);
  }

  SetInstantScrollEnabled(value: boolean) {
    engine.JsAECompitemScrollBar_SetInstantScrollEnabled(this.engineHandle, value);
  }
}
