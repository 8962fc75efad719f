/*
 * Builds a label in the engine from a font label or a size, and then fills it run by run with
 * AddText. Alignment, width and height apply to the label and not to a run, while font, scale,
 * offset and colour are given per run. Wrong arguments are met with thrown strings, not Error
 * objects, so a catch block finds no message or stack property.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A label made of text runs, each in its own font. It is made from a label, or from a size. */
export class CRichLabel extends CSprite {
  constructor(arg: CBMFontLabel | readonly number[], isAutoScale: boolean) {
    super(new CProxy(engine.JsRichLabel(sourceOf(arg), isAutoScale)));
  }

  /** Adds a run at the end of the label. */
  AddText(
    text: string,
    fontName: string,
    customScale = 1,
    offset: readonly number[] = [0, 0],
    color: readonly number[] = [1, 1, 1, 1],
  ) {
    // Only the lengths are checked, before the engine is called, so a rejected run adds nothing.
    // The colour [1, 0, 0] has three entries and throws: alpha must be given here, unlike in
    // SetTextColor of CTextField.
    if (offset.length < 2 || color.length < 4) {
      throw "Cant AddText for CRichLabel, offset or color args have not enough elements";
    }
    engine.JsRichLabel_AddText(this.engineHandle, text, fontName, customScale, offset, color);
  }

  SetAlignment(alignment: number) {
    engine.JsRichLabel_SetAlignment(this.engineHandle, alignment);
  }

  SetTextWidth(value: number) {
    engine.JsRichLabel_SetTextWidth(this.engineHandle, value);
  }

  SetTextHeight(value: number) {
    engine.JsRichLabel_SetTextHeight(this.engineHandle, value);
  }

  ClearText() {
    engine.JsRichLabel_ClearText(this.engineHandle);
  }
}

/**
 * Returns either a handle or the array itself, and JsRichLabel takes both in the same place. Only
 * the first two entries must be numbers, so [200, 50] passes while [200] throws.
 */
function sourceOf(arg: unknown) {
  if (isInstance(arg, CBMFontLabel)) return handleOf(arg);
  if (Array.isArray(arg) && typeof arg[0] === "number" && typeof arg[1] === "number") return arg;
  throw "Cant create instance of CRichLabel with incorrect arguments";
}
