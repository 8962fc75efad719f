import type { AEEvent } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEEvent";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

/** The player's place in a ranking, with an animation up or down when the place changes. */
export class RankWidgetComponent extends WidgetComponent {
  txtRankList: CBMFontLabel[] = [];
  rankChangeEvent: AEEvent | null = null;

  /** Sets the number when the rank hides: its turn may end before the animation has changed the number. */
  override display(show: boolean, fast = false) {
    super.display(show, fast);
    if (!this.lastVisible) this.setRank(this.model.getField("rank"));
  }

  override initLayers() {
    this.txtRankList = ["rankUp", "rankDown"].flatMap((key) => {
      const { name, children } = this.layers?.[key] ?? {};
      return (children?.txtRank && this.resource!.FirstFontLabel(`${name}/${children.txtRank.name}`, true)) ?? [];
    });
    const { events } = this.config.root;
    this.rankChangeEvent = events ? this.getChangeEvent(events.changeRank!) : null;
  }

  override initContent() {
    this.setRank(this.model.getField("rank"));
  }

  override subscribe() {
    this.model.onChange(this, "rank", (value, previous) => this.updateRank(value, previous));
  }

  setRank(value: number) {
    for (const label of this.txtRankList) label.SetText(`${value}`);
  }

  updateRank(value: number, previous: number) {
    if (value === previous) return;
    if (!this.rankChangeEvent) return this.setRank(value);
    this.applyAtTimelineEvent(this.rankChangeEvent, () => this.setRank(value));
    const { onRankChanged } = this.ctx!.widget;
    // While the component is hidden, no animation changes the number.
    if (!this.lastVisible) {
      this.setRank(value);
      return onRankChanged.RunEvent();
    }
    const { sBoxStates, breakpoints } = this.config.root;
    this.resource!.SetActivateState(sBoxStates![value > previous ? "rankUp" : "rankDown"]!);
    FeatureUtils.GoToAndPlay(this.resource!, breakpoints!.update!, () => onRankChanged.RunEvent());
  }
}
