/** What the engine answers for features in one call. */
export interface FeatureUtilsOperations {
  /** Whether a collectible feature counts as active for parts of the client outside of it. */
  JsCCollectibleFeatureManager_FeatureUtiIsFeatureActiveForExternal(featureTypeId: number): boolean;
}
