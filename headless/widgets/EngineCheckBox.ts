import { EnginePressable } from "./EnginePressable";

type CheckBoxState = "on" | "off";
export type CheckBoxLook =
  CheckBoxState | "disabled" | "disabled on" | `select ${CheckBoxState}` | `hover ${CheckBoxState}`;

/** A check box: every press turns it on or off, then calls its handlers. */
export class EngineCheckBox extends EnginePressable<CheckBoxLook> {
  isOn = false;

  setOn(isOn: boolean) {
    this.isOn = isOn;
    this.showLook();
  }

  protected override wasPressed() {
    this.setOn(!this.isOn);
    this.onPress.run();
  }

  protected override wantedLooks(): CheckBoxLook[] {
    const state = this.isOn ? "on" : "off";
    if (!this.isEnabled) return this.isOn ? ["disabled on", "disabled", state] : ["disabled", state];
    if (this.isHeld) return [`select ${state}`, state];
    return this.isHovered ? [`hover ${state}`, state] : [state];
  }
}
