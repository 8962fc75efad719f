import { engine } from "#engine";

/** The shared tools of the features. */
export class FeatureUtils {
  /** Whether a collectible feature counts as active for parts of the client outside of it. */
  static CCollectibleFeatureManager_IsFeatureActiveForExternal(featureTypeId: number): boolean {
    return engine.JsCCollectibleFeatureManager_FeatureUtiIsFeatureActiveForExternal(featureTypeId);
  }
}
