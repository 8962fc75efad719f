/** The loyalty programme: status, points and their multipliers. */
export interface LoyaltyOperations {
  JsVyq_IsActivated(): boolean;
  JsVyq_GetStatusPointsForPrice(price: number): number;
  JsVyq_GetStatusPointsForLevelUp(): number;
  JsVyq_ShowVYQPopup(skipVertical: boolean, link: string, sendTracking: boolean): unknown;
  JsVyq_GetStatusName(): string;
  JsVyq_GetStatusLevel(): number;
  JsVyq_GetStatusBoostActive(): boolean;
  JsVyq_GetStatusBoostFactorSum(): number;
  JsVyq_GetStatusPointsPromotionMultiplierSum(): number;
  JsVyq_GetRewardCreditsPromotionMultiplierSum(): number;
  /** Returns JSON text. */
  JsVyq_GetCurrentMultipliers(): string;
  /** Returns the JSON text of {values: [{tierId, value}]}. */
  JsVyq_GetConfigOfferMultipliers(): string;
  JsVyq_RefreshStatus(): void;
}
