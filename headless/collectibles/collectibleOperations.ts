/*
 * Lets the client read collectible items, listen to them and load their folders, and read server
 * actions. Items and actions are themselves the handles that the client passes back. Attributes
 * and action structures cross over as JSON text, so the client gets a snapshot and can't change
 * the engine's objects through it.
 */
import type { CollectibleOperations } from "#engine/collectible";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { CollectibleFeatures } from "./CollectibleFeatures";
import type { CollectibleAction, CollectibleItem } from "./CollectibleItem";

export function collectibleOperations(world: World): CollectibleOperations {
  return {
    JsCollectibleFeatureManagerGet: () => world.get(CollectibleFeatures),

    JsCollectibleItem_SetOnDeleteHandler: (item: CollectibleItem, listener: EngineObject, callback) =>
      item.onDelete.add(listener, callback),
    JsCollectibleItem_GetStaticAttributes: (item: CollectibleItem) => JSON.stringify(item.staticAttributes),
    JsCollectibleItem_GetDynamicAttributes: (item: CollectibleItem) => JSON.stringify(item.dynamicAttributes),
    // The callback gets the old and the new value as JSON text, and only if the two texts differ.
    // An attribute set to 5 for the first time gives "null" and "5"; setting it to 5 again gives
    // no call.
    JsCollectibleItem_ListenForDynamicAttributeChange: (
      item: CollectibleItem,
      listener: EngineObject,
      attribute,
      callback,
    ) => item.changesOf(attribute).add(listener, callback),
    JsCollectibleItem_GetResource: (item: CollectibleItem, listener: EngineObject, progress, end) =>
      item.load(
        world.heardBy(listener, (isLoaded, path) => {
          // `load` reports only its end, so progress jumps straight to 1, before `end`. After a
          // failure there is no progress, and `path` holds the reason.
          if (isLoaded) progress?.(1);
          end(isLoaded, path);
        }),
      ),
    // Forgets the path too, so the next load downloads again.
    JsCollectibleItem_RemoveResource: (item: CollectibleItem) => item.removeResource(),
    JsCollectibleItem_GetResourceUrl: (item: CollectibleItem) => item.resourceUrl,
    JsCollectibleItem_GetResourcePath: (item: CollectibleItem) => item.resourcePath,
    JsCollectibleItem_GetChildrenIds: (item: CollectibleItem) => item.children.map((child) => child.id),
    JsCollectibleItem_GetParentId: (item: CollectibleItem) => item.parent?.id ?? 0,
    JsCollectibleItem_GetType: (item: CollectibleItem) => item.type,
    JsCollectibleItem_GetSubType: (item: CollectibleItem) => item.subType,
    JsCollectibleItem_GetServerId: (item: CollectibleItem) => item.serverId,
    JsCollectibleItem_GetId: (item: CollectibleItem) => item.id,
    JsCollectibleItem_GetResourceId: (item: CollectibleItem) => item.resourceId,

    JsCollectibleAction_GetStructure: (action: CollectibleAction) => JSON.stringify(action.structure),
  };
}
