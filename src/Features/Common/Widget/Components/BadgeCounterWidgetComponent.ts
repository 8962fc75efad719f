import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { bound } from "#CorvelFramework/Utils/MMath";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

interface CounterProps {
  minVisible?: number;
  maxVisibleAmount?: number;
}

/** A badge with a number. It hides below the least amount and writes "99+" for large ones. */
export class BadgeCounterWidgetComponent extends WidgetComponent<CounterProps> {
  txtBadgeCounter: CBMFontLabel | null = null;
  aeBadgeSize: CAEPlayer | null = null;
  count = 0;
  lastSize = 1;

  get minVisibleAmount(): number {
    return this.props?.minVisible ?? 1;
  }

  get maxVisibleAmount(): number {
    return this.props?.maxVisibleAmount ?? 99;
  }

  override display(show: boolean) {
    this.isInTurn = show;
    this.playWhenVisibilityChanges(show && this.count >= this.minVisibleAmount, "start", "end", false);
  }

  override initLayers() {
    this.txtBadgeCounter = this.findConfiguredPart("txtBadgeCounter", (player, name) => player.FirstFontLabel(name));
    this.aeBadgeSize = this.findConfiguredPart("aeBadgeSize", (player, name) => player.FirstAEPlayer(name));
  }

  override initContent() {
    this.setCounter(this.model.getField("badge.counter.amount"), true);
  }

  override subscribe() {
    this.model.onChange(this, "badge.counter.amount", (amount) => this.setCounter(amount));
  }

  /** While the badge is seen, the text changes when the animation comes to its event. */
  setCounter(value: number, fast = false) {
    this.count = value;
    const amount = bound(0, value, this.maxVisibleAmount);
    const text = amount >= this.maxVisibleAmount ? `${this.maxVisibleAmount}+` : `${amount}`;
    if (fast) this.setSize(text);
    this.display(this.isInTurn);
    if (!this.lastVisible) {
      this.setSize(text);
      this.txtBadgeCounter?.SetText(text);
      return;
    }
    const event = this.getChangeEvent(this.config.root.events!.widgetNumberChange!);
    if (!event) return;
    this.setSize(text);
    this.applyAtTimelineEvent(event, () => this.txtBadgeCounter?.SetText(text));
    FeatureUtils.PlayLoopPoint(this.resource, "win");
  }

  /** Makes room for a text, up to three characters. */
  setSize(value: string | number) {
    const size = bound(1, `${value}`.length, 3);
    if (!this.aeBadgeSize || !this.layers?.aeBadgeSize?.breakpoints || size === this.lastSize) return;
    this.lastSize = size;
    this.aeBadgeSize.SetLoopPointByName(`${size}`);
  }
}
