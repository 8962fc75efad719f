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
