/*
 * Puts one picture, whose path comes from the model, into a placeholder layer when the content is
 * set up. The class adds no subscription of its own, and where the art lacks the layer, `setImage`
 * changes nothing on screen.
 */
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { engine } from "#engine";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

/** A picture behind the widget, shown as long as the component exists. */
export class CustomBackWidgetComponent extends WidgetComponent {
  phBack: AELayer | null = null;

  override render() {}

  override destroy() {
    this.setImage("");
  }

  override initLayers() {
    this.phBack = this.findConfiguredPart("phBack", (player, name) => player.FirstLayer(name));
  }

  override initContent() {
    this.setImage(this.model.getField("logo.customBackPath"));
  }

  setImage(path: string) {
    this.phBack?.ChangeSource(new CSprite(path), engine.ETtype.ET_Sprite);
  }
}
