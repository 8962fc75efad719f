import type { Handle } from "./values";

/** Text inputs of the platform. */
export interface TextFieldOperations {
  JsTextField(): Handle;
  JsTextFieldCreate(field: Handle, defaultValue: string, withDoneButton: boolean): unknown;
  JsTextFieldInitWithShape(
    field: Handle,
    shape: Handle,
    fontColor: readonly number[],
    backgroundColor: readonly number[],
  ): unknown;
  JsTextFieldSetText(field: Handle, text: string): unknown;
  JsTextFieldGetText(field: Handle): string;
  JsTextFieldSetTextColor(field: Handle, r: number, g: number, b: number, a: number): void;
  JsTextFieldSetAlignmentCenter(field: Handle): void;
  JsTextFieldSetMaxLength(field: Handle, maxLength: number): void;
  JsTextFieldSetSetSizeLine(field: Handle, sizeLine: number): void;
  JsTextFieldShow(field: Handle): void;
  JsTextFieldHide(field: Handle): void;
  JsTextFieldFocus(field: Handle): void;
  JsTextFieldKeyboardShow(field: Handle): void;
  JsTextFieldKeyboardHide(field: Handle): void;
  JsTextFieldIsKeyboardShowed(field: Handle): boolean;
  JsTextFieldSetOnChangeText(field: Handle, listener: Handle, callback: () => void): unknown;
  JsTextFieldSetOnUnSelectHandler(field: Handle, listener: Handle, callback: () => void): unknown;
}
