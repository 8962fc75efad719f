/** The player's standing in the loyalty programme. Everything here may be changed while the client runs. */
export class LoyaltyProgramme {
  isActivated = true;
  status = "Bronze";
  level = 1;
  pointsPerDollar = 10;
  pointsPerLevelUp = 5;
  /** The levels that running boosts add to the status. */
  boosts: number[] = [];
  pointsMultiplier = 0;
  creditsMultiplier = 0;
  multipliers: unknown = {};
  offerMultipliers: { tierId: number; value: number }[] = [];
}
