import type { MetaItemOperations } from "#engine/metaItem";
import { openArt } from "../compositions/loadArt";
import { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";

/** What the engine knows of collectible items that are shown outside of their features. */
export class MetaItems extends EngineNode {
  readonly knownFeatureTypes = new Set<number>();
}

export function metaItemOperations(world: World): MetaItemOperations {
  return {
    JsMetaitemsManager_Get: () => world.get(MetaItems),
    JsMetaitemsManagerContainsInfo: (items: MetaItems, featureTypeId) => items.knownFeatureTypes.has(featureTypeId),
    JsMetaitemsManagerCreateItem: (_items, featureId, itemId, type) =>
      openArt(world, `Data/MetaItems/${featureId}/${itemId}_${type}.xae`),
  };
}
