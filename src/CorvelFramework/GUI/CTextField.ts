/*
 * Wraps a text input that the platform shows, with methods for its text, look, focus and keyboard.
 * The constructor makes only the engine object; Create, with the first text, and InitWithShape,
 * with the place and colours, are separate calls for the caller. The text is kept by the engine,
 * so GetText reads it from there.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { checkNumbers } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** A text input of the platform, with its keyboard. */
export class CTextField extends CSprite {
  constructor() {
    super(new CProxy(engine.JsTextField()));
  }

  Create(defValue = "", withDoneButton = false) {
    return engine.JsTextFieldCreate(this.engineHandle, defValue, withDoneButton);
  }

  /** Puts the field where the shape is. */
  InitWithShape(
    shape: CNode,
    color_font: readonly number[] = [0, 0, 0, 1],
    color_bg: readonly number[] = [0, 0, 0, 0],
  ) {
    // Both colours go over as whole arrays, with alpha as the fourth entry: the defaults give
    // opaque black text on a fully transparent background.
    return engine.JsTextFieldInitWithShape(this.engineHandle, handleOf(shape), color_font, color_bg);
  }

  SetText(text: string) {
    return engine.JsTextFieldSetText(this.engineHandle, text);
  }

  GetText(): string {
    return engine.JsTextFieldGetText(this.engineHandle);
  }

  SetTextColor(color: readonly number[]) {
    checkNumbers(color, 3);
    // Tests the length and not the value, so an alpha of 0 is kept. For example, [0.2, 0.4, 0.6]
    // gets alpha 1, and [0.2, 0.4, 0.6, 0] stays transparent.
    const alpha = color.length === 3 ? 1 : color[3]!;
    engine.JsTextFieldSetTextColor(this.engineHandle, color[0]!, color[1]!, color[2]!, alpha);
  }

  SetAlignmentCenter() {
    engine.JsTextFieldSetAlignmentCenter(this.engineHandle);
  }

  SetMaxLength(maxLength: number) {
    engine.JsTextFieldSetMaxLength(this.engineHandle, maxLength);
  }

  SetSizeLine(sizeLine: number) {
    // The engine function has Set twice in its name, so keep that spelling.
    engine.JsTextFieldSetSetSizeLine(this.engineHandle, sizeLine);
  }

  Show() {
    engine.JsTextFieldShow(this.engineHandle);
  }

  Hide() {
    engine.JsTextFieldHide(this.engineHandle);
  }

  Focus() {
    engine.JsTextFieldFocus(this.engineHandle);
  }

  KeyboardShow() {
    engine.JsTextFieldKeyboardShow(this.engineHandle);
  }

  KeyboardHide() {
    engine.JsTextFieldKeyboardHide(this.engineHandle);
  }

  KeyboardShowed(): boolean {
    return engine.JsTextFieldIsKeyboardShowed(this.engineHandle);
  }

  SetOnChangeText(node: CNode, callback: () => void) {
    // The callback gets no argument, so a handler that needs the text calls GetText.
    return engine.JsTextFieldSetOnChangeText(this.engineHandle, handleOf(node), callback);
  }

  SetOnUnSelectHandler(node: CNode, callback: () => void) {
    return engine.JsTextFieldSetOnUnSelectHandler(this.engineHandle, handleOf(node), callback);
  }
}
