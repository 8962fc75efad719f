import type { Colour } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";

const KEYBOARD_HEIGHT = 300;

/** A text input with the keyboard of the platform. */
export class EngineTextField extends EngineSprite {
  text = "";
  textColour: Colour = [0, 0, 0, 1];
  maxLength = Number.POSITIVE_INFINITY;
  isKeyboardShown = false;

  readonly onChange = this.handlers();
  readonly onUnselect = this.handlers();

  /** Changes the text as a player would. */
  type(text: string) {
    this.text = text.slice(0, this.maxLength);
    this.onChange.run();
  }

  showKeyboard() {
    if (this.isKeyboardShown) return;
    this.isKeyboardShown = true;
    this.world.root.showKeyboard([this.world.root.size[0], KEYBOARD_HEIGHT]);
  }

  /** Hides the keyboard, which unselects the field. */
  hideKeyboard() {
    if (!this.isKeyboardShown) return;
    this.isKeyboardShown = false;
    this.world.root.hideKeyboard();
    this.onUnselect.run();
  }

  protected override wasDeleted() {
    this.hideKeyboard();
    super.wasDeleted();
  }
}
