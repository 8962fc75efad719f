import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { toNumber } from "#Features/Common/typedValues";
import type { ClubDynamicComponentCommand, ClubsBadge, ClubsBadgeParams } from "#Features/FMMProtocols/ClubsProtocol";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";

const CLUBS_OFFER_MULTIPLIER_NAME = "purchaseOfferClubMultiplier";

/** Seconds from the end of a flight until its shots count as landed. */
const FLIGHT_MARGIN = 3;

/** How a badge of the clubs looks, as art or the servers say it. */
export interface ClubsBadgeConfig {
  /** The type of the tooltip and the side on which it opens, with an underscore between them. */
  tooltip?: string;
  /** Where the tail of the tooltip is. */
  position?: unknown;
  /** Whether the badge shows percentages: "on" or "off". */
  badge_percentages?: string;
}

/** Where a badge of the clubs and its tooltip go, and how they look. */
export interface ClubsBadgePlace {
  badgePlaceholder: CNode;
  tooltipPlaceholder: CNode;
  config: ClubsBadgeConfig;
}

type Command = (typeof ClubDynamicComponentCommand)[keyof typeof ClubDynamicComponentCommand];

/** Asks the clubs, which may answer late or never. Once `owner` is deleted, their answer is ignored. */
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

/** Returns null when the art has no place for the badge. */
export function clubsBadgePlace(art: CAEPlayer | null, layerName: string): ClubsBadgePlace | null {
  const layer = art?.FirstLayer(layerName);
  const badgePlaceholder = layer?.FirstLayer("ph_rank_badge");
  const tooltipPlaceholder = layer?.FirstLayer("ph_tooltip_tier_indicator");
  const config: ClubsBadgeConfig | null = readJson(layer?.GetComment());
  return badgePlaceholder && tooltipPlaceholder && config ? { badgePlaceholder, tooltipPlaceholder, config } : null;
}

/** Runs a step with the badge. Returns false if it fails: the clubs may have been deleted since they made the badge. */
export function tellBadge<Badge>(badge: Badge | null, step: (badge: Badge) => void): boolean {
  if (!badge) return false;
  const take = () => {
    step(badge);
    return true;
  };
  return attempt("The badge of the clubs fails", take) ?? false;
}

/** Calls back when shots that start now must have landed, also if the clubs are deleted before. */
export function afterClubsFlight(
  owner: CNode,
  { shootingDuration }: Pick<ClubsBadge, "shootingDuration">,
  end: () => void,
) {
  RunFunc(owner, end, (shootingDuration || 0) + FLIGHT_MARGIN);
}

/** Returns by how much the player's club multiplies an offer, or 0. `response`: multipliers, or a record with them. */
export function findClubsMultiplier(response: any): number {
  const list = Array.isArray(response) ? response : response?.multiplierResponse;
  if (!Array.isArray(list)) return 0;
  return list.find((entry) => entry?.multiplierName === CLUBS_OFFER_MULTIPLIER_NAME)?.multiplierValue || 0;
}

/** Returns what to ask the clubs for: a badge that says by how much the player's club multiplies an offer. */
export function clubsBadgeParams(
  { badgePlaceholder, tooltipPlaceholder, config }: ClubsBadgePlace,
  multiplier: number,
  read: { parseTooltip: typeof parseTooltip; toNumber: typeof toNumber } = { parseTooltip, toNumber },
): ClubsBadgeParams {
  const { tooltip, position, badge_percentages } = config;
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

/** Reads the type and the position of a tooltip: "coins_detailed" and "bot" from "coins_detailed_bot". */
export function parseTooltip(text = "") {
  const [, tooltipType, tooltipPosition] = /^(.+)_([^_]+)$/s.exec(text) ?? [];
  return tooltipType ? { tooltipType, tooltipPosition } : null;
}
