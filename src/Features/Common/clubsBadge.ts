import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { toNumber } from "#Features/Common/typedValues";
import type { ClubDynamicComponentCommand, ClubsBadge, ClubsBadgeParams } from "#Features/FMMProtocols/ClubsProtocol";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";

const CLUBS_OFFER_MULTIPLIER_NAME = "purchaseOfferClubMultiplier";

/** Seconds after the time of a flight when its shots count as landed. */
const FLIGHT_MARGIN = 3;

/** How a badge of the clubs looks, as art or the servers say it. */
export interface ClubsBadgeConfig {
  /** The type of the tooltip and the side on which it opens, with an underscore between them. */
  tooltip?: string;
  /** Where the tail of the tooltip is. */
  position?: unknown;
  /** "on" or "off". */
  badge_percentages?: string;
}

type Command = (typeof ClubDynamicComponentCommand)[keyof typeof ClubDynamicComponentCommand];

/** Asks the clubs, which may answer late or never. When `owner` has gone, nobody hears the answer. */
export function askClubs<T>(
  owner: CNode,
  sender: string,
  command: Command,
  onAnswer: (answer: T) => void,
  params?: ClubsBadgeParams,
) {
  const callback = (answer: T) => {
    if (owner.proxy) onAnswer(answer);
  };
  FeatureMessageManager.SendMessage("Clubs", { command, callback, ...(params && { params }) }, sender);
}

/** Where a composition wants the badge and its tooltip, if it has a place for them. */
export function clubsBadgePlace(art: CAEPlayer | null, layerName: string): [AELayer, AELayer, ClubsBadgeConfig] | null {
  const layer = art?.FirstLayer(layerName);
  const badge = layer?.FirstLayer("ph_rank_badge");
  const tooltip = layer?.FirstLayer("ph_tooltip_tier_indicator");
  const config: ClubsBadgeConfig | null = readJson(layer?.GetComment());
  return badge && tooltip && config ? [badge, tooltip, config] : null;
}

/** Answers whether the badge did its part: the clubs may have gone since they gave it. */
export function tellBadge<Badge>(badge: Badge | null, step: (badge: Badge) => void): boolean {
  if (!badge) return false;
  const take = () => {
    step(badge);
    return true;
  };
  return attempt("The badge of the clubs fails", take) ?? false;
}

/** For shots that start now: calls back when they must have landed, also if the clubs go before they tell. */
export function afterClubsFlight(
  owner: CNode,
  { shootingDuration }: Pick<ClubsBadge, "shootingDuration">,
  end: () => void,
) {
  RunFunc(owner, end, (shootingDuration || 0) + FLIGHT_MARGIN);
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
  read: { parseTooltip: typeof parseTooltip; toNumber: typeof toNumber } = { parseTooltip, toNumber },
): ClubsBadgeParams {
  const tooltipTailPosition = read.toNumber(position);
  return {
    badgePlaceholder,
    tooltipPlaceholder,
    percentages: Math.round(100 * (multiplier - 1)),
    showPercentages: badge_percentages === "on",
    ...read.parseTooltip(tooltip),
    ...(tooltipTailPosition !== null && { tooltipTailPosition }),
  };
}

/** "coins_detailed_bot" is the type "coins_detailed" at the position "bot". */
export function parseTooltip(text = "") {
  const [, tooltipType, tooltipPosition] = /^(.+)_([^_]+)$/s.exec(text) ?? [];
  return tooltipType ? { tooltipType, tooltipPosition } : null;
}
