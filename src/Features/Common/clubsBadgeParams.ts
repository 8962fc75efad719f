import type { CNode } from "#CorvelFramework/CNode";
import type { ClubsBadgeParams } from "#Features/FMMProtocols/ClubsProtocol";

/** How a badge of the clubs looks, as art or the servers say it. */
export interface ClubsBadgeConfig {
  /** The type of the tooltip and the side on which it opens, with an underscore between them. */
  tooltip?: string;
  /** Where the tail of the tooltip is. */
  position?: unknown;
  /** "on" or "off". */
  badge_percentages?: string;
}

/** What the clubs are asked for: a badge that says by how much the player's club multiplies an offer. */
export function clubsBadgeParams(
  badgePlaceholder: CNode,
  tooltipPlaceholder: CNode,
  { tooltip = "", position, badge_percentages }: ClubsBadgeConfig,
  multiplier: number,
): ClubsBadgeParams {
  // "coins_detailed_bot" is the type "coins_detailed" at the position "bot".
  const [, tooltipType, tooltipPosition] = /^(.+)_([^_]+)$/s.exec(tooltip) ?? [];
  const tail = typeof position === "string" && position ? Number(position) : position;
  return {
    badgePlaceholder,
    tooltipPlaceholder,
    percentages: Math.round(100 * (multiplier - 1)),
    showPercentages: badge_percentages === "on",
    ...(tooltipType && { tooltipType, tooltipPosition }),
    ...(typeof tail === "number" && Number.isFinite(tail) && { tooltipTailPosition: tail }),
  };
}
