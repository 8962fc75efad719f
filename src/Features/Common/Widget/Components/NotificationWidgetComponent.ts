import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

/** A mark that shows while the model says so. */
export class NotificationWidgetComponent extends WidgetComponent {
  #isEnabled = false;

  override display(show: boolean, fast = false) {
    this.isInTurn = show;
    super.display(show && this.#isEnabled, fast);
  }

  override initContent() {
    this.toggleNotification(this.model.getField("enableNotification"));
  }

  override subscribe() {
    this.model.onChange(this, "enableNotification", (enable) => this.toggleNotification(enable));
  }

  toggleNotification(enable: boolean) {
    this.#isEnabled = Boolean(enable);
    this.display(this.isInTurn);
  }
}
