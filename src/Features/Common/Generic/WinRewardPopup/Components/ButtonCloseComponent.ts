import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";

/** The button that collects the rewards of a state. It can be pressed once. */
export class ButtonCloseComponent extends WinRewardBaseComponent {
  readonly onPressEvent: JEvent;

  constructor(
    resource: CAEPlayer | null,
    readonly buttonName: string,
  ) {
    super(resource);
    this.onPressEvent = new JEvent(resource!);
  }

  override init() {
    const button = this.resource?.FirstButton(this.buttonName);
    if (!button) return;
    // An earlier state with the same button may have disabled it.
    button.SetEnable(true);
    button.SetOnPressHandler(this.resource!, () => this.onPressHandler(button));
  }

  onPressHandler(button: CButton) {
    button.SetEnable(false);
    this.onPressEvent.RunEvent();
  }
}
