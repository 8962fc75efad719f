import type { CNode } from "#CorvelFramework/CNode";
import type { ClubsBadgeParams } from "#Features/FMMProtocols/ClubsProtocol";

const CLUBS_OFFER_MULTIPLIER_NAME = "purchaseOfferClubMultiplier";

/** How a badge of the clubs looks, as art or the servers say it. */
export interface ClubsBadgeConfig {
  /** The type of the tooltip and the side on which it opens, with an underscore between them. */
  tooltip?: string;
  /** Where the tail of the tooltip is. */
  position?: unknown;
  /** "on" or "off". */
  badge_percentages?: string;
}

/** By how much the player's club multiplies an offer; 0 when it doesn't. Pages keep the list in a record of that name. */
export function findClubsMultiplier(response: any): number {
  const list = Array.isArray(response) ? response : response?.multiplierResponse;
  if (!Array.isArray(list)) return 0;
  return list.find((entry) => entry?.multiplierName === CLUBS_OFFER_MULTIPLIER_NAME)?.multiplierValue || 0;
}

/** What the clubs are asked for: a badge that says by how much the player's club multiplies an offer. */
export function clubsBadgeParams(
  badgePlaceholder: CNode,
  tooltipPlaceholder: CNode,
  { tooltip, position, badge_percentages }: ClubsBadgeConfig,
  multiplier: number,
): ClubsBadgeParams {
  const tooltipTailPosition = toNumber(position);
  return {
    badgePlaceholder,
    tooltipPlaceholder,
    percentages: Math.round(100 * (multiplier - 1)),
    showPercentages: badge_percentages === "on",
    ...parseTooltip(tooltip),
    ...(tooltipTailPosition !== null && { tooltipTailPosition }),
  };
}

/** "coins_detailed_bot" is the type "coins_detailed" at the position "bot". */
function parseTooltip(text = "") {
  const [, tooltipType, tooltipPosition] = /^(.+)_([^_]+)$/s.exec(text) ?? [];
  return tooltipType ? { tooltipType, tooltipPosition } : null;
}

/** Numbers of the servers may come as texts. */
export function toNumber(value: unknown): number | null {
  const number = typeof value === "string" ? Number(value) : value;
  return typeof number === "number" && Number.isFinite(number) ? number : null;
}
