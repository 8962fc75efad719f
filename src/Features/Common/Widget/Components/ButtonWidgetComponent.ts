import type { CButton } from "#CorvelFramework/GUI/CButton";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

/** The button by which players enter a feature. It has a look for each state, such as "enter" or "show_me". */
export class ButtonWidgetComponent extends WidgetComponent {
  btnEnter: CButton | null = null;

  override initLayers() {
    this.btnEnter = this.findConfiguredPart("btnEnter", (player, name) => player.FirstButton(name));
    this.btnEnter?.EnableScrollingThroughButton(true);
  }

  override initContent() {
    const states = this.config.root.sBoxStates;
    if (!states) return;
    this.setState(states.default!);
    this.btnEnter?.SetOnPressHandler(this, () => this.ctx!.widget.onBtnEnterPressed.RunEvent());
  }

  setState(value: string) {
    this.resource?.SetActivateState(value);
  }
}
