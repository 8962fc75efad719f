import type { FeatureUtilsOperations } from "#engine/featureUtils";
import type { World } from "../World";

/** The features that run for the signed-in player. */
export class ActiveFeatures {
  readonly collectibles = new Set<number>();
}

export function featureUtilsOperations(world: World): FeatureUtilsOperations {
  return {
    JsCCollectibleFeatureManager_FeatureUtiIsFeatureActiveForExternal: (featureTypeId) =>
      world.get(ActiveFeatures).collectibles.has(featureTypeId),
  };
}
