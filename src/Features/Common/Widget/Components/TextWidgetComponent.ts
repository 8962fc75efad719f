/*
 * Writes the model's "text.custom" into a label of the art, once when the component is attached
 * and then after each change. If `findConfiguredPart` returns no label, `setText` has nothing to
 * write to.
 */
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

/** A text of the feature, which follows the model. */
export class TextWidgetComponent extends WidgetComponent {
  text: CBMFontLabel | null = null;

  override initLayers() {
    this.text = this.findConfiguredPart("text", (player, name) => player.FirstFontLabel(name));
  }

  override initContent() {
    this.setText(this.model.getField("text.custom"));
  }

  override subscribe() {
    this.model.onChange(this, "text.custom", (text) => this.setText(text));
  }

  setText(value: string) {
    this.text?.SetText(value);
  }
}
