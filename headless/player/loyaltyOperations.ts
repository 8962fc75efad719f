/*
 * Answers the client's questions about the loyalty programme from one shared object. Its fields
 * are read anew at each call, so changes made while the client runs show at once.
 */
import type { LoyaltyOperations } from "#engine/loyalty";
import { Environment } from "../environment/Environment";
import type { World } from "../World";
import { LoyaltyProgramme } from "./LoyaltyProgramme";

export function loyaltyOperations(world: World): LoyaltyOperations {
  const programme = world.get(LoyaltyProgramme);

  return {
    JsVyq_IsActivated: () => programme.isActivated,
    // The result isn't rounded: with 10 points per dollar, a price of 4.99 gives about 49.9
    // points.
    JsVyq_GetStatusPointsForPrice: (price) => price * programme.pointsPerDollar,
    JsVyq_GetStatusPointsForLevelUp: () => programme.pointsPerLevelUp,
    JsVyq_GetStatusName: () => programme.status,
    JsVyq_GetStatusLevel: () => programme.level,
    JsVyq_GetStatusBoostActive: () => programme.boosts.length > 0,
    // Boosts add up and don't multiply: 1 and 2 give 3, and no boosts give 0.
    JsVyq_GetStatusBoostFactorSum: () => programme.boosts.reduce((sum, factor) => sum + factor, 0),
    JsVyq_GetStatusPointsPromotionMultiplierSum: () => programme.pointsMultiplier,
    JsVyq_GetRewardCreditsPromotionMultiplierSum: () => programme.creditsMultiplier,
    JsVyq_GetCurrentMultipliers: () => JSON.stringify(programme.multipliers),
    JsVyq_GetConfigOfferMultipliers: () => JSON.stringify({ values: programme.offerMultipliers }),
    JsVyq_ShowVYQPopup: () => world.get(Environment).opened.push("loyalty programme"),
    // There is nothing to refresh: the status is always up to date.
    JsVyq_RefreshStatus: () => {},
  };
}
