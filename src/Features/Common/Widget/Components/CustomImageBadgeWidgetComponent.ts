import { CSprite } from "#CorvelFramework/CSprite";
import { CustomBadgeWidgetComponent } from "#Features/Common/Widget/Components/CustomBadgeWidgetComponent";

export class CustomImageBadgeWidgetComponent extends CustomBadgeWidgetComponent {
  override initContent() {
    const path = this.model.getField("customBadges.imagePath");
    if (path) this.placeSource(new CSprite(path));
  }
}
