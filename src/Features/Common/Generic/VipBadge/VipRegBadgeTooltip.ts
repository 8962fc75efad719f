/*
 * Opens the tooltip of the regular badge with art chosen by the rows mode, and fills its rows in a
 * callback.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { VipBadgeBaseTooltip } from "#Features/Common/Generic/VipBadge/VipBadgeBaseTooltip";
import {
  type VipBadgeTooltipContent,
  VipRegBadgeTooltipCustomizeParams,
} from "#Features/Common/Generic/VipBadge/VipBadgeConstants";

/** The tooltip of a `VipRegBadgeComponent`. */
export class VipRegBadgeTooltip extends VipBadgeBaseTooltip {
  constructor(placeholder: CNode, params = new VipRegBadgeTooltipCustomizeParams()) {
    super(placeholder, params);
  }

  override get badgeTypeSegment(): string {
    return "reg";
  }

  show(mode: string, specialText: string, content: VipBadgeTooltipContent, ownerNode: CNode) {
    // The callback keeps the content object of this call. The badge replaces its object on an
    // update, so these rows don't change afterwards.
    this.showTooltip(this.resolveTooltipPath(mode), ownerNode, content.tooltipPositionSeconds ?? 0, () =>
      this.fillRows(content, specialText),
    );
  }
}
