/*
 * Controls a button that is enabled only between `show` and `hide`. A press raises `onPressEvent`
 * and then hides the button, which also drops the listeners. Whoever wants to be told of a skip
 * must therefore add a listener again for each showing.
 */
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";
import type { WinRewardPopupCustomizeParams } from "#Features/Common/Generic/WinRewardPopup/WinRewardPopupCustomizeParams";

/** The button that cuts animations short. To let players skip one, listen to `onPressEvent`, and show the button. */
export class SkipFlowComponent extends WinRewardBaseComponent {
  /** `hide` removes its listeners. */
  readonly onPressEvent: JEvent;
  button: CButton | null = null;

  constructor(
    override readonly resource: CAEPlayer,
    readonly customizeParams: WinRewardPopupCustomizeParams["skipParams"],
  ) {
    super(resource);
    this.onPressEvent = new JEvent(resource);
  }

  override get isNeedClearByChangeStates(): boolean {
    return false;
  }

  override init() {
    this.button = this.resource.FirstButton(this.customizeParams.btnName);
    // Keeps the button from being pressed before the first `show`.
    this.button?.SetEnable(false);
    this.button?.SetOnPressHandler(this.resource, () => {
      // The event has to run before `hide`, which removes the listeners that should hear it.
      this.onPressEvent.RunEvent();
      this.hide();
    });
  }

  show() {
    this.button?.SetEnable(true);
    play(this.resource, this.customizeParams.showBPName);
  }

  hide() {
    this.button?.SetEnable(false);
    play(this.resource, this.customizeParams.hideBPName);
    // A listener of an animation that is over must not hear the skip of a later one.
    this.onPressEvent.RemoveAllListeners();
  }
}
