/*
 * Loads the art of a badge under a placeholder, keeps its percent label up to date and opens a
 * tooltip on a press. `init` builds the art and its button, then calls `refresh`, which runs the
 * hooks of the subclass before it writes the label. A press switches the button off while the
 * tooltip is open, and the hide event of the tooltip switches it on again. After `clear`, `init`
 * can build the art anew.
 */
import type { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { VipBadgeBaseTooltip } from "#Features/Common/Generic/VipBadge/VipBadgeBaseTooltip";
import type { VipBadgeCustomizeParams } from "#Features/Common/Generic/VipBadge/VipBadgeConstants";
import { reportVipBadge } from "#Features/Common/Generic/VipBadge/vipBadgeContent";

/** Shows the bonus of VIP players as a badge, and explains it in a tooltip when it is tapped. */
export abstract class VipBadgeBaseComponent {
  resource: CAEPlayer | null = null;
  button: CButton | null = null;
  /** Raised at every press, also while `isTooltipEnabled` is false. */
  readonly onPressEvent: JEvent;
  protected isTapEnabled: boolean;
  protected isTooltipEnabled: boolean;

  /**
   * Must not read `percent` or call `init`: a subclass such as `VipPlusBadgeComponent` sets its
   * private state only after `super` returns, and reading it earlier throws.
   */
  constructor(
    readonly badgePath: string,
    readonly badgePlaceholder: CNode,
    readonly params: VipBadgeCustomizeParams,
    readonly tooltip: VipBadgeBaseTooltip,
  ) {
    this.isTapEnabled = params.isTapEnabled;
    this.isTooltipEnabled = params.isTooltipEnabled;
    this.onPressEvent = new JEvent(badgePlaceholder);
    tooltip.onHideEvent.AddEventListener(badgePlaceholder, () => this.onTooltipHided());
  }

  abstract get percent(): number;

  /** Opens the tooltip. */
  abstract presentTooltip(): void;

  get onTooltipShowEvent(): JEvent {
    return this.tooltip.onShowEvent;
  }

  get onTooltipHideEvent(): JEvent {
    return this.tooltip.onHideEvent;
  }

  get badgeResource(): CAEPlayer | null {
    return this.resource;
  }

  drawAfter(sprite: CSprite) {
    this.resource?.DrawAfter(sprite);
  }

  drawTooltipAfter(sprite: CSprite) {
    this.tooltip.drawAfter(sprite);
  }

  init() {
    if (this.resource?.proxy) return this.refresh();
    this.create();
    if (!this.resource) return;
    this.initButton();
    this.refresh();
  }

  setTapEnabled(flag: boolean) {
    this.isTapEnabled = flag;
    // While a tooltip is open, the button stays off even for `true`; `onTooltipHided` reads the
    // saved flag later and switches it on.
    this.button?.SetEnable(flag && !this.tooltip.isOpen());
  }

  isTapAllowed(): boolean {
    return this.isTapEnabled;
  }

  setTooltipEnabled(flag: boolean) {
    this.isTooltipEnabled = flag;
    if (!flag) this.tooltip.hide();
  }

  isTooltipAllowed(): boolean {
    return this.isTooltipEnabled;
  }

  show() {
    this.resource?.SetActive(true);
  }

  hide() {
    this.tooltip.hide();
    this.resource?.SetActive(false);
  }

  clear() {
    this.tooltip.clear();
    SAFE_DELETE_NODE(this.resource);
    this.resource = null;
    this.button = null;
  }

  // Steps

  create() {
    const player = new CAEPlayer(this.badgePath);
    if (player.IsEmpty()) return player.Delete();
    this.badgePlaceholder.AddChild(player);
    this.resource = player;
  }

  initButton() {
    const { btnName } = this.params;
    this.button = this.resource!.FirstButton(btnName);
    if (!this.button) {
      return reportVipBadge(this, `button "${btnName}" not found in ${this.badgePath} - badge is not tappable`);
    }
    this.button.SetOnPressHandler(this.resource!, () => this.onPressHandler());
    this.button.SetEnable(this.isTapEnabled);
  }

  refresh() {
    this.updatePlatformState();
    this.updateExtraContent();
    this.updatePercentLabel();
  }

  updatePercentLabel() {
    this.resource?.FirstFontLabel(this.params.percentLabelName)?.SetText(this.formatPercentText());
  }

  /**
   * With the suffix "%", 15 gives "15%"; 0 and negative numbers give an empty text, which also
   * wipes an earlier label.
   */
  formatPercentText(): string {
    return this.percent > 0 ? `${this.percent}${this.params.percentSuffix}` : "";
  }

  onPressHandler() {
    this.onPressEvent.RunEvent();
    // Checked after the event, so a listener that calls `setTapEnabled(false)` stops this very
    // press.
    if (!this.isTapEnabled) return;
    this.shakeIfLocked();
    if (!this.isTooltipEnabled || !this.resource) return;
    // Has to come before `presentTooltip`: if the art of the tooltip is empty, it closes within
    // that call, and its hide event switches the button on again. In the other order, the button
    // would stay off.
    this.button?.SetEnable(false);
    this.presentTooltip();
  }

  onTooltipHided() {
    if (this.isTapEnabled && this.button?.proxy) this.button.SetEnable(true);
  }

  updatePlatformState() {}

  updateExtraContent() {}

  shakeIfLocked() {}
}
