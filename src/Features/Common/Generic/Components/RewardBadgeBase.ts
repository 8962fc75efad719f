import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { engine } from "#engine";
import type { TooltipBaseComponent } from "#Features/Common/Generic/Tooltips/TooltipBaseComponent";

/** A badge with art of its own in a place of a screen. Its button opens one tooltip at a time and is off meanwhile. */
export class RewardBadgeBase {
  resource: CAEPlayer | null = null;
  button: CButton | null = null;
  tooltipReward: TooltipBaseComponent | null = null;

  constructor(
    readonly path: string,
    readonly placeholder: AELayer,
  ) {}

  create() {
    if (this.resource) return;
    this.resource = new CAEPlayer(this.path);
    this.placeholder.ChangeSource(this.resource, engine.ETtype.ET_AEPlayer);
  }

  clear() {
    this.clearTooltip();
  }

  protected openTooltip(tooltip: TooltipBaseComponent) {
    this.button?.SetEnable(false);
    this.tooltipReward = tooltip;
    tooltip.onHidedEvent.AddDisposableEventListener(this.resource!, () => this.closeTooltip());
    tooltip.init();
    tooltip.show();
  }

  protected closeTooltip() {
    if (!this.tooltipReward) return;
    this.clearTooltip();
    if (this.button?.proxy) this.button.SetEnable(true);
  }

  private clearTooltip() {
    this.tooltipReward?.clear();
    this.tooltipReward = null;
  }
}
