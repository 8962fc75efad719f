/*
 * Translates the flat button and checkbox calls of the engine into methods and fields of
 * `EngineButton` and `EngineCheckBox`. The functions keep no state of their own: the widget comes
 * in as the first argument and holds everything, and only the two creating functions use the
 * world. Looks are stored under string keys, so a setter and its getter have to use the same key.
 */
import type { ButtonOperations } from "#engine/buttons";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import { EngineButton } from "./EngineButton";
import { EngineCheckBox } from "./EngineCheckBox";

export function buttonOperations(world: World): ButtonOperations {
  return {
    // Each look is optional, and a missing one is simply not set. It can be given later through
    // the setters below.
    JsButton: (normal?: EngineSprite, pressed?: EngineSprite, disabled?: EngineSprite) => {
      const button = new EngineButton(world);
      if (normal) button.setLook("normal", normal);
      if (pressed) button.setLook("pressed", pressed);
      if (disabled) button.setLook("disabled", disabled);
      return button;
    },
    // `delActions` is passed on to `setLook` as it came; `JsButton` leaves it out and so gets the
    // default of that method.
    JsButtonSetNormal: (button: EngineButton, sprite: EngineSprite, delActions) =>
      button.setLook("normal", sprite, delActions),
    JsButtonSetNormalHover: (button: EngineButton, sprite: EngineSprite, delActions) =>
      button.setLook("hover", sprite, delActions),
    JsButtonSetPressed: (button: EngineButton, sprite: EngineSprite, delActions) =>
      button.setLook("pressed", sprite, delActions),
    JsButtonSetDisabled: (button: EngineButton, sprite: EngineSprite, delActions) =>
      button.setLook("disabled", sprite, delActions),
    JsButtonGetNormal: (button: EngineButton) => button.getLook("normal"),
    JsButtonGetPressed: (button: EngineButton) => button.getLook("pressed"),
    JsButtonGetDisabled: (button: EngineButton) => button.getLook("disabled"),
    // Puts a new array in place of the old size. An explicit pressed rectangle isn't adjusted to
    // it.
    JsButtonSetSize: (button: EngineButton, width, height) => {
      button.size = [width, height];
    },
    JsButtonSetAnchorPoint: (button: EngineButton, x, y) => {
      button.anchor = [x, y];
    },
    JsButtonSetEnable: (button: EngineButton, enabled) => button.setEnabled(enabled),
    JsButtonGetEnabled: (button: EngineButton) => button.isEnabled,
    // In spite of the word "Set", this adds to the handlers and doesn't clear the earlier ones
    // first. The other handler setters here work the same way.
    JsButtonSetOnPressHandler: (button: EngineButton, listener: EngineObject, callback) =>
      button.onPress.add(listener, callback),
    JsButtonSetOnSelectHandler: (button: EngineButton, listener: EngineObject, callback) =>
      button.onSelect.add(listener, callback),
    JsButtonSetOnUnSelectHandler: (button: EngineButton, listener: EngineObject, callback) =>
      button.onUnselect.add(listener, callback),
    JsButtonSetOnMouseSelectHandler: (button: EngineButton, listener: EngineObject, callback) =>
      button.onMouseSelect.add(listener, callback),
    JsButtonSetOnMouseUnSelectHandler: (button: EngineButton, listener: EngineObject, callback) =>
      button.onMouseUnselect.add(listener, callback),
    JsButton_SetOnLongPressHandler: (button: EngineButton, listener: EngineObject, callback) =>
      button.onLongPress.add(listener, callback),
    JsButton_SetLongPressTime: (button: EngineButton, longPressTime) => {
      button.longPressTime = longPressTime;
    },
    JsButton_SetProcessClick_afterLongPress: (button: EngineButton, isProcess) => {
      button.isPressedAfterLongPress = isProcess;
    },
    // Clears the press handlers alone; handlers for select, hover and long press stay.
    JsButton_RemoveAllOnPressEventListeners: (button: EngineButton) => button.onPress.clear(),
    // Goes through the button's own method instead of clearing a single list, so it reaches
    // further than the call above.
    JsButton_RemoveButtonEvents: (button: EngineButton) => button.removeAllHandlers(),
    // Switches a flag apart from `setEnabled`, so `JsButtonGetEnabled` doesn't read it.
    JsButtonSetTouchesOFF: (button: EngineButton) => {
      button.isTouchesOn = false;
    },
    JsButtonSetTouchesON: (button: EngineButton) => {
      button.isTouchesOn = true;
    },
    JsButton_EnableScrollingThroughButton: (button: EngineButton, enable, touchZone) => {
      // The field is both switch and value: null turns scrolling off, and a zone passed along with
      // a false `enable` is ignored.
      button.scrollZone = enable ? touchZone : null;
    },
    // Falls back to the button's size until a pressed rectangle is set. With size 100 by 40 and no
    // rectangle, the result is [100, 40]. The spread makes a copy, so a caller that changes the
    // result doesn't change the button.
    JsButton_GetPressedRectSize: (button: EngineButton) => [...(button.pressedRect ?? button.size)],
    // From now on the getter above returns this rectangle, even if the button's size changes
    // later.
    JsButton_SetPressedRectSize: (button: EngineButton, width, height) => {
      button.pressedRect = [width, height];
    },
    // No effect here: a button that a player can't see is never pressed, also if only its parent is hidden.
    JsButtonSetCheckVisiblityWithParent: (button: EngineButton, checkVisiblityWithParent) => {
      button.isCheckedWithParents = checkVisiblityWithParent;
    },
    JsButtonGetCheckVisiblityWithParent: (button: EngineButton) => button.isCheckedWithParents,

    // A checkbox created without a state starts off. `setOn` runs even then, after the given looks
    // are in place.
    JsCheckBox: (on?: EngineSprite, off?: EngineSprite, state = false) => {
      const checkBox = new EngineCheckBox(world);
      if (on) checkBox.setLook("on", on);
      if (off) checkBox.setLook("off", off);
      checkBox.setOn(state);
      return checkBox;
    },
    JsCheckBoxSetOn: (checkBox: EngineCheckBox, sprite: EngineSprite) => checkBox.setLook("on", sprite),
    JsCheckBoxSetOff: (checkBox: EngineCheckBox, sprite: EngineSprite) => checkBox.setLook("off", sprite),
    JsCheckBoxSetDisabled: (checkBox: EngineCheckBox, sprite: EngineSprite) => checkBox.setLook("disabled", sprite),
    // "disabled on" is a key of its own next to "disabled", so setting one look doesn't replace
    // the other.
    JsCheckBoxSetDisabledOn: (checkBox: EngineCheckBox, sprite: EngineSprite) =>
      checkBox.setLook("disabled on", sprite),
    JsCheckBoxSetSelectOn: (checkBox: EngineCheckBox, sprite: EngineSprite) => checkBox.setLook("select on", sprite),
    JsCheckBoxSetSelectOff: (checkBox: EngineCheckBox, sprite: EngineSprite) => checkBox.setLook("select off", sprite),
    // Same result as calling the two single setters one after the other, with the same keys.
    JsCheckBoxSetSelect: (checkBox: EngineCheckBox, on: EngineSprite, off: EngineSprite) => {
      checkBox.setLook("select on", on);
      checkBox.setLook("select off", off);
    },
    // The hover looks go through `useLook`, not `setLook` as the others do; keep the difference
    // when changing these lines.
    JsCheckBoxCreateOnHover: (checkBox: EngineCheckBox, sprite: EngineSprite) => checkBox.useLook("hover on", sprite),
    JsCheckBoxCreateOffHover: (checkBox: EngineCheckBox, sprite: EngineSprite) => checkBox.useLook("hover off", sprite),
    JsCheckBoxGetOn: (checkBox: EngineCheckBox) => checkBox.getLook("on"),
    JsCheckBoxGetOff: (checkBox: EngineCheckBox) => checkBox.getLook("off"),
    JsCheckBoxGetDisabled: (checkBox: EngineCheckBox) => checkBox.getLook("disabled"),
    JsCheckBoxGetSelectOn: (checkBox: EngineCheckBox) => checkBox.getLook("select on"),
    JsCheckBoxGetSelectOff: (checkBox: EngineCheckBox) => checkBox.getLook("select off"),
    JsCheckBoxSetOnPressHandler: (checkBox: EngineCheckBox, listener: EngineObject, callback) =>
      checkBox.onPress.add(listener, callback),
    JsCheckBoxSetOnMouseSelectHandler: (checkBox: EngineCheckBox, listener: EngineObject, callback) =>
      checkBox.onMouseSelect.add(listener, callback),
    JsCheckBoxSetState: (checkBox: EngineCheckBox, active) => checkBox.setOn(active),
    JsCheckBoxGetState: (checkBox: EngineCheckBox) => checkBox.isOn,
    JsCheckBoxSetEnable: (checkBox: EngineCheckBox, state) => checkBox.setEnabled(state),
    // Selecting means switching the checkbox on, the same as setting its state to true. It has
    // nothing to do with setting the "select on" look.
    JsCheckBoxSelect: (checkBox: EngineCheckBox) => checkBox.setOn(true),
    JsCheckBoxUnselect: (checkBox: EngineCheckBox) => checkBox.setOn(false),

    // Without a screen these make no difference.
    JsButtonSetNormalScaleAnim: () => {},
    JsButtonSetOnOverButton: () => {},
    JsButton_SetPressedScale: () => {},
    JsCheckBoxSetAutoHoverDisabled: () => {},
  };
}
