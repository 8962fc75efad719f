/*
 * Tells the client which feature types have known items, and opens the art of single items.
 */
import type { MetaItemOperations } from "#engine/metaItem";
import { openArt } from "../compositions/loadArt";
import type { World } from "../World";
import { MetaItems } from "./MetaItems";

export function metaItemOperations(world: World): MetaItemOperations {
  return {
    JsMetaitemsManager_Get: () => world.get(MetaItems),
    JsMetaitemsManagerContainsInfo: (items: MetaItems, featureTypeId) => items.knownFeatureTypes.has(featureTypeId),
    // Feature 7, item 12 and type 3 give "Data/MetaItems/7/12_3.xae".
    JsMetaitemsManagerCreateItem: (_items, featureId, itemId, type) =>
      openArt(world, `Data/MetaItems/${featureId}/${itemId}_${type}.xae`),
  };
}
