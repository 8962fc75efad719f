/*
 * Keeps the state and the tooltip content of one badge and hands them to the tooltip when it is
 * presented. A state change refreshes the badge at once if it has a resource, while new content
 * waits in its field until `presentTooltip` reads it. Both fields start as copies of the shared
 * defaults, so an update stays within this badge.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { VipBadgeBaseComponent } from "#Features/Common/Generic/VipBadge/VipBadgeBaseComponent";
import {
  DEFAULT_VIP_BADGE_STATE,
  DEFAULT_VIP_BADGE_TOOLTIP_CONTENT,
  VIP_BADGE_CONTENT_GROUPS,
  type VipBadgeState,
  type VipBadgeTooltipContent,
  VipRegBadgeCustomizeParams,
  VipRegBadgeTooltipCustomizeParams,
} from "#Features/Common/Generic/VipBadge/VipBadgeConstants";
import { VipRegBadgeTooltip } from "#Features/Common/Generic/VipBadge/VipRegBadgeTooltip";
import {
  applyDefaultTooltipAssetsFolder,
  mergeTooltipContent,
  resolveRowsMode,
} from "#Features/Common/Generic/VipBadge/vipBadgeContent";

/** The badge of regular VIP players. */
export class VipRegBadgeComponent extends VipBadgeBaseComponent {
  /**
   * `declare` only narrows the type. A real field could be set up after `super` and wipe what the
   * base constructor stored.
   */
  declare readonly tooltip: VipRegBadgeTooltip;
  #state: VipBadgeState = { ...DEFAULT_VIP_BADGE_STATE };
  #content: VipBadgeTooltipContent = { ...DEFAULT_VIP_BADGE_TOOLTIP_CONTENT };

  constructor(
    badgePath: string,
    badgePlaceholder: CNode,
    tooltipPlaceholder: CNode,
    params = new VipRegBadgeCustomizeParams(),
    tooltipParams = new VipRegBadgeTooltipCustomizeParams(),
  ) {
    // Must come before `super`, whose tooltip is built from these same params. With
    // "Data/vip/badge.xae" an empty `assetsFolder` becomes "Data/vip/".
    applyDefaultTooltipAssetsFolder(badgePath, tooltipParams);
    super(badgePath, badgePlaceholder, params, new VipRegBadgeTooltip(tooltipPlaceholder, tooltipParams));
  }

  override get percent(): number {
    return this.#state.percent;
  }

  update(state: Partial<VipBadgeState>) {
    this.#state = { ...this.#state, ...state };
    // Without a resource the new state is just kept.
    if (this.resource) this.refresh();
  }

  /** Changes what the tooltip shows, from its next opening on. */
  updateTooltipContent(content: Partial<VipBadgeTooltipContent>) {
    const defaults = DEFAULT_VIP_BADGE_TOOLTIP_CONTENT;
    this.#content = mergeTooltipContent(this.#content, defaults, content, VIP_BADGE_CONTENT_GROUPS);
  }

  override presentTooltip() {
    const content = this.#content;
    this.tooltip.show(resolveRowsMode(content), this.formatPercentText(), content, this.resource!);
  }
}
