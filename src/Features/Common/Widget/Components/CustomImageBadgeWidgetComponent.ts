import { CSprite } from "#CorvelFramework/CSprite";
import { CustomBadgeWidgetComponent } from "#Features/Common/Widget/Components/CustomBadgeWidgetComponent";

/** A badge with a picture of the feature. */
export class CustomImageBadgeWidgetComponent extends CustomBadgeWidgetComponent {
  override initContent() {
    const path = this.model.getField("customBadges.imagePath");
    if (path) this.placeSource(new CSprite(path));
  }
}
