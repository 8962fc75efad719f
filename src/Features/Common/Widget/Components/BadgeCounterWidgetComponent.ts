import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { bound } from "#CorvelFramework/Utils/MMath";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

interface CounterProps {
  minVisible?: number;
  maxVisibleAmount?: number;
}

/** A badge with a number. It hides below `minVisible`, and shows "99+" from `maxVisibleAmount` on. */
export class BadgeCounterWidgetComponent extends WidgetComponent<CounterProps> {
  txtBadgeCounter: CBMFontLabel | null = null;
  aeBadgeSize: CAEPlayer | null = null;
  count = 0;
  /** How many characters the badge has room for; 0 at first, since the art may be as an earlier badge left it. */
  lastSize = 0;

  get minVisibleAmount(): number {
    return this.props?.minVisible ?? 1;
  }

  get maxVisibleAmount(): number {
    return this.props?.maxVisibleAmount ?? 99;
  }

  override display(show: boolean) {
    this.isWorthShowing = this.count >= this.minVisibleAmount;
    this.playWhenVisibilityChanges(show, "start", "end", false);
    if (!this.lastVisible) this.#showCount();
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

  /** Shows the amount: at once while the badge is hidden, otherwise only when the animation comes to its event. */
  setCounter(value: number, fast = false) {
    this.count = value;
    if (fast) this.setSize(this.#text);
    this.display(this.isInTurn);
    if (!this.lastVisible) return;
    const event = this.getChangeEvent(this.config.root.events!.widgetNumberChange!);
    if (!event) return;
    this.setSize(this.#text);
    this.applyAtTimelineEvent(event, () => this.#showCount());
    FeatureUtils.PlayLoopPoint(this.resource, "win");
  }

  /** Makes room for a text, up to three characters. */
  setSize(value: string | number) {
    const size = bound(1, `${value}`.length, 3);
    if (!this.aeBadgeSize || !this.layers?.aeBadgeSize?.breakpoints || size === this.lastSize) return;
    this.lastSize = size;
    this.aeBadgeSize.SetLoopPointByName(`${size}`);
  }

  get #text(): string {
    const amount = bound(0, this.count, this.maxVisibleAmount);
    return amount >= this.maxVisibleAmount ? `${this.maxVisibleAmount}+` : `${amount}`;
  }

  #showCount() {
    this.setSize(this.#text);
    this.txtBadgeCounter?.SetText(this.#text);
  }
}
