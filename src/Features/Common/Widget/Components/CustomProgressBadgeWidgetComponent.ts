/*
 * Writes the points and the total as one text into a label of a composition that the model names.
 * `initContent` places the composition, finds the label in it and fills it; afterwards a change of
 * `currentPoints` runs the same `updateProgress`.
 */
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import {
  CustomBadgeWidgetComponent,
  placeBadgePlayer,
} from "#Features/Common/Widget/Components/CustomBadgeWidgetComponent";

/** A badge that reads "3/10". It follows the player's points; a new total is shown only when the points change. */
export class CustomProgressBadgeWidgetComponent extends CustomBadgeWidgetComponent {
  txtProgress: CBMFontLabel | null = null;

  override initContent() {
    const badge = placeBadgePlayer(this, this.model.getField("customBadges.progressBadge.xaePath"));
    // Without a composition `txtProgress` stays null, and later updates of the points write
    // nothing.
    if (!badge) return;
    this.txtProgress = badge.FirstFontLabel(this.config.dynamicLayers!.aeBadgeProgress!.children!.txtProgress!.name);
    this.updateProgress();
  }

  override subscribe() {
    this.model.onChange(this, "customBadges.progressBadge.currentPoints", () => this.updateProgress());
  }

  updateProgress() {
    const { currentPoints, totalPoints } = this.model.getField("customBadges.progressBadge");
    this.setProgressText(currentPoints, totalPoints);
  }

  setProgressText(current: number, total: number) {
    this.txtProgress?.SetText(`${current}/${total}`);
  }
}
