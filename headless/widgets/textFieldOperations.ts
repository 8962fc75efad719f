/*
 * Maps flat calls onto a text field that holds its text, colour, size and longest length as plain
 * fields. The keyboard is shown and hidden through methods of the field, apart from its
 * visibility. A field is made empty-handed and then given a default text or the place of a shape.
 * Changes of text and loss of selection reach listeners through two lists of handlers.
 */
import type { Colour } from "#engine";
import type { TextFieldOperations } from "#engine/textField";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { EngineTextField } from "./EngineTextField";

export function textFieldOperations(world: World): TextFieldOperations {
  return {
    JsTextField: () => new EngineTextField(world),
    JsTextFieldCreate: (field: EngineTextField, defaultValue) => {
      // The default value becomes the text itself, so reading the field back gives it until
      // another text is set.
      field.text = defaultValue;
    },
    JsTextFieldInitWithShape: (field: EngineTextField, shape: EngineSprite, fontColor) => {
      // Position and size are copied into new arrays, so moving the field or the shape later does
      // not shift the other through a shared array.
      field.position = [...shape.position];
      field.size = [...shape.size];
      field.textColour = fontColor as Colour;
    },
    JsTextFieldSetText: (field: EngineTextField, text) => {
      field.text = text;
    },
    JsTextFieldGetText: (field: EngineTextField) => field.text,
    JsTextFieldSetTextColor: (field: EngineTextField, r, g, b, a) => {
      field.textColour = [r, g, b, a];
    },
    JsTextFieldSetMaxLength: (field: EngineTextField, maxLength) => {
      // Sets the limit and does not shorten the present text here.
      field.maxLength = maxLength;
    },
    JsTextFieldShow: (field: EngineTextField) => {
      field.isVisible = true;
    },
    JsTextFieldHide: (field: EngineTextField) => {
      field.isVisible = false;
      // Hiding the field also puts the keyboard away, but showing it does not bring the keyboard
      // back; that takes a call for focus or for the keyboard.
      field.hideKeyboard();
    },
    // Focus and showing the keyboard are one and the same action.
    JsTextFieldFocus: (field: EngineTextField) => field.showKeyboard(),
    JsTextFieldKeyboardShow: (field: EngineTextField) => field.showKeyboard(),
    JsTextFieldKeyboardHide: (field: EngineTextField) => field.hideKeyboard(),
    JsTextFieldIsKeyboardShowed: (field: EngineTextField) => field.isKeyboardShown,
    JsTextFieldSetOnChangeText: (field: EngineTextField, listener: EngineObject, callback) =>
      field.onChange.add(listener, callback),
    JsTextFieldSetOnUnSelectHandler: (field: EngineTextField, listener: EngineObject, callback) =>
      field.onUnselect.add(listener, callback),

    // Without a screen these make no difference.
    JsTextFieldSetAlignmentCenter: () => {},
    JsTextFieldSetSetSizeLine: () => {},
  };
}
