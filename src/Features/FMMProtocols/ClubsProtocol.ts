import type { CNode } from "#CorvelFramework/CNode";
import type { JEvent } from "#CorvelFramework/JEvent";
import type { Vector } from "#engine";

/**
 * The requests to the receiver "Clubs". Senders ask `IsAvailable` first, then `GetComponent` for the badge that stands
 * beside an offer. The reply goes to the `callback` of the message.
 */
export const ClubDynamicComponentCommand = Object.freeze({
  IsAvailable: "IsAvailable",
  GetComponent: "GetComponent",
  GetComponentAndShow: "GetComponentAndShow",
  GetParams: "GetParams",
  Shooting: "Shooting",
});

/** The tooltips of a badge. */
export const TooltipType = Object.freeze({
  Benefit: "benefit",
  BenefitDetailed: "benefit_detailed",
  Coins: "coins",
  CoinsDetailed: "coins_detailed",
  PrizeLane: "prize_lane",
});

/** On which side of the badge its tooltip opens. */
export const TooltipPosition = Object.freeze({ Bottom: "bot", Top: "top", Left: "left", Right: "right" });

/** The `params` of `GetComponent`. */
export interface ClubsBadgeParams {
  badgePlaceholder: CNode;
  tooltipPlaceholder: CNode;
  tooltipType?: string;
  tooltipPosition?: string;
  tooltipTailPosition?: number;
  /** What the club adds to the offer, in whole percents. */
  percentages: number;
  showPercentages: boolean;
}

/** The badge that `GetComponent` replies with, or nothing. */
export interface ClubsBadge {
  show(): void;
  openTooltip(): void;
  /** Starts a flight from the badge to a point of the screen. */
  shoot(params: { targetPosition: Vector; curveFactor: number }): void;
  onShootingStart: JEvent;
  onShootingEnd: JEvent;
  /** In seconds. */
  shootingDuration: number;
}
