/*
 * Puts a badge's composition into a layer and ties the life of its tooltip to the state of its
 * button. Opening stores the tooltip and switches the button off; closing, whether through the
 * tooltip's own event or by a caller, undoes both.
 */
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
    // A second call keeps the first composition.
    if (this.resource) return;
    this.resource = new CAEPlayer(this.path);
    this.placeholder.ChangeSource(this.resource, engine.ETtype.ET_AEPlayer);
  }

  clear() {
    // Unlike `closeBadgeTooltip`, this leaves the button as it is.
    this.tooltipReward?.clear();
    this.tooltipReward = null;
  }
}

export function openBadgeTooltip(badge: RewardBadgeBase, tooltip: TooltipBaseComponent) {
  badge.button?.SetEnable(false);
  // Stored before `show`, so that closing finds the tooltip however early its event comes.
  badge.tooltipReward = tooltip;
  tooltip.onHidedEvent.AddDisposableEventListener(badge.resource!, () => closeBadgeTooltip(badge));
  tooltip.init();
  tooltip.show();
}

export function closeBadgeTooltip(badge: RewardBadgeBase) {
  if (!badge.tooltipReward) return;
  badge.tooltipReward.clear();
  badge.tooltipReward = null;
  if (badge.button?.proxy) badge.button.SetEnable(true);
}
