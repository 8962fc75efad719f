/*
 * Connects the client's calls to `CollectibleFeature` and its delegate. Most entries read a field
 * or pass the call on, with the feature or the delegate as the handle that the client hands back.
 * Results of synchronizing don't return to the caller but reach the client through the delegate.
 */
import type { CollectibleFeatureOperations } from "#engine/collectibleFeature";
import { alive } from "../scene/EngineObject";
import type { World } from "../World";
import { type CollectibleDelegate, type CollectibleFeature, FeatureStatus } from "./CollectibleFeature";
import { CollectibleFeatures } from "./CollectibleFeatures";

export function collectibleFeatureOperations(world: World): CollectibleFeatureOperations {
  // Serves all four resource operations below, because `loadResources` tells server ids from
  // numeric ones by the type of each id.
  const loadResources: CollectibleFeatureOperations["JsCollectibleFeature_GetResourcesForItemsString"] = (
    feature,
    ids,
    progress,
    end,
  ) => (feature as CollectibleFeature).loadResources(ids, progress, end);

  return {
    eCollectibleFeatureStatus: FeatureStatus,

    JsCollectibleFeature_GetFeatureTypeId: (feature: CollectibleFeature) => feature.typeId,
    JsCollectibleFeature_GetFeatureStructureId: (feature: CollectibleFeature) => feature.structureId,
    JsCollectibleFeature_GetRevision: (feature: CollectibleFeature) => feature.revision,
    JsCollectibleFeature_GetStatus: (feature: CollectibleFeature) => feature.status,
    JsCollectibleFeature_GetStartDate: (feature: CollectibleFeature) => feature.startDate,
    JsCollectibleFeature_GetEndDate: (feature: CollectibleFeature) => feature.endDate,
    JsCollectibleFeature_GetItemsListDescription: (feature: CollectibleFeature) => feature.itemsDescription,

    // With the flag set, an unknown server id makes a new item, so this is not just a lookup: in
    // an empty feature it answers 0. Without the flag, the answer is -1.
    JsCollectibleFeature_GetIdForItem: (feature: CollectibleFeature, serverId, flag) =>
      feature.itemByServerId(serverId, flag)?.id ?? -1,
    JsCollectibleFeature_GetItemById: (feature: CollectibleFeature, id) => feature.itemById(id),
    JsCollectibleFeature_GetItemByServerId: (feature: CollectibleFeature, serverId, flag) =>
      feature.itemByServerId(serverId, flag),
    JsCollectibleFeature_GetItemChildren: (feature: CollectibleFeature, id) => feature.itemById(id)?.children ?? [],

    JsCollectibleFeature_CacheResourcesForItemsString: loadResources,
    JsCollectibleFeature_CacheResourcesForItemsNumber: loadResources,
    JsCollectibleFeature_GetResourcesForItemsString: loadResources,
    JsCollectibleFeature_GetResourcesForItemsNumber: loadResources,

    JsCollectibleFeature_MakeCommandRequest: (feature: CollectibleFeature, command, body, callback) =>
      feature.command(command, body, callback),
    JsCollectibleFeature_MakeSyncRequest: (feature: CollectibleFeature) => feature.synchronize(),
    // Deactivation is put off with `later`, so the feature isn't deleted in the middle of the
    // client's call.
    JsCollectibleFeature_Deactivate: (feature: CollectibleFeature, removeLocalParams) =>
      world.later(() => {
        // This has to come before `end`, which deletes the feature and with it the items, each of
        // which then leaves the list.
        if (removeLocalParams) for (const item of feature.items) item.removeResource();
        world.get(CollectibleFeatures).end(feature.typeId);
      }),

    // `end` deletes a feature before its delegate, so the delegate may still point to a deleted
    // one; hence `alive`.
    JsCollectibleFeatureDelegate_GetFeature: (delegate: CollectibleDelegate) => alive(delegate.feature),
    // Resumes after the delegate has declined in `ShouldProcessActionsInternal`: the actions have
    // been kept since then. With none waiting, nothing happens.
    JsCollectibleFeatureDelegate_ContinueActionsProcessing: (delegate: CollectibleDelegate) =>
      delegate.feature?.processActions(),

    // This engine waits for neither of these calls.
    JsCollectibleFeature_SetItemIds: () => {},
    JsCollectibleFeature_NotifyInitComplete: () => {},
  };
}
