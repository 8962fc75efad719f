import { EnginePressable } from "./EnginePressable";

export type ButtonLook = "normal" | "pressed" | "disabled" | "hover";

/** A button. Without looks of its own, it shows the nodes in it, or is an invisible area that takes touches. */
export class EngineButton extends EnginePressable<ButtonLook> {
  longPressTime = 1;
  /** Whether a press that became a long one counts as a press too. */
  isPressedAfterLongPress = true;
  isCheckedWithParents = false;

  readonly onLongPress = this.handlers();
  private callOffLongPress = () => {};
  private wasLongPress = false;

  override hold(): boolean {
    if (!super.hold()) return false;
    this.callOffLongPress();
    this.wasLongPress = false;
    this.callOffLongPress = this.world.later(() => {
      if (this.onLongPress.isEmpty || !this.canBePressed) return;
      this.wasLongPress = true;
      this.onLongPress.run();
    }, this.longPressTime);
    return true;
  }

  override leave() {
    this.callOffLongPress();
    super.leave();
  }

  removeAllHandlers() {
    const { onPress, onSelect, onUnselect, onMouseSelect, onMouseUnselect, onLongPress } = this;
    for (const list of [onPress, onSelect, onUnselect, onMouseSelect, onMouseUnselect, onLongPress]) list.clear();
  }

  protected override wasPressed() {
    if (!this.wasLongPress || this.isPressedAfterLongPress) this.onPress.run();
  }

  protected override wantedLooks(): ButtonLook[] {
    if (!this.isEnabled) return ["disabled", "normal"];
    if (this.isHeld) return ["pressed", "normal"];
    return this.isHovered ? ["hover", "normal"] : ["normal"];
  }

  protected override wasDeleted() {
    this.callOffLongPress();
    super.wasDeleted();
  }
}
