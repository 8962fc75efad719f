/*
 * Keeps `isWorthShowing` in step with the model's flag and calls `display` after each change. It
 * passes on `isInTurn` instead of `true`, so the flag alone doesn't ask for a turn.
 */
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

/** A mark that is shown while the model's `enableNotification` is true. */
export class NotificationWidgetComponent extends WidgetComponent {
  protected override isWorthShowing = false;

  override initContent() {
    this.toggleNotification(this.model.getField("enableNotification"));
  }

  override subscribe() {
    this.model.onChange(this, "enableNotification", (enable) => this.toggleNotification(enable));
  }

  toggleNotification(enable: boolean) {
    this.isWorthShowing = Boolean(enable);
    this.display(this.isInTurn);
  }
}
