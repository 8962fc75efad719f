import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { checkNumbers } from "#CorvelFramework/Utils/arguments";
import { engine } from "#engine";

/** A text input of the platform, with its keyboard. */
export class CTextField extends CSprite {
  constructor() {
    super(new CProxy(engine.JsTextField()));
  }

  Create(defValue = "", withDoneButton = false) {
    return engine.JsTextFieldCreate(this.handle, defValue, withDoneButton);
  }

  /** Puts the field where the shape is. */
  InitWithShape(
    shape: CNode,
    color_font: readonly number[] = [0, 0, 0, 1],
    color_bg: readonly number[] = [0, 0, 0, 0],
  ) {
    return engine.JsTextFieldInitWithShape(this.handle, shape.handle, color_font, color_bg);
  }

  SetText(text: string) {
    return engine.JsTextFieldSetText(this.handle, text);
  }

  GetText(): string {
    return engine.JsTextFieldGetText(this.handle);
  }

  SetTextColor(color: readonly number[]) {
    checkNumbers(color, 3);
    const alpha = color.length === 3 ? 1 : color[3]!;
    engine.JsTextFieldSetTextColor(this.handle, color[0]!, color[1]!, color[2]!, alpha);
  }

  SetAlignmentCenter() {
    engine.JsTextFieldSetAlignmentCenter(this.handle);
  }

  SetMaxLength(maxLength: number) {
    engine.JsTextFieldSetMaxLength(this.handle, maxLength);
  }

  SetSizeLine(sizeLine: number) {
    engine.JsTextFieldSetSetSizeLine(this.handle, sizeLine);
  }

  Show() {
    engine.JsTextFieldShow(this.handle);
  }

  Hide() {
    engine.JsTextFieldHide(this.handle);
  }

  Focus() {
    engine.JsTextFieldFocus(this.handle);
  }

  KeyboardShow() {
    engine.JsTextFieldKeyboardShow(this.handle);
  }

  KeyboardHide() {
    engine.JsTextFieldKeyboardHide(this.handle);
  }

  KeyboardShowed(): boolean {
    return engine.JsTextFieldIsKeyboardShowed(this.handle);
  }

  SetOnChangeText(node: CNode, callback: () => void) {
    return engine.JsTextFieldSetOnChangeText(this.handle, node.handle, callback);
  }

  SetOnUnSelectHandler(node: CNode, callback: () => void) {
    return engine.JsTextFieldSetOnUnSelectHandler(this.handle, node.handle, callback);
  }
}
