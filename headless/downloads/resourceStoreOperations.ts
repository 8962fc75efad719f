/*
 * Lets the client work with resource stores, each of which is its own handle and holds its list,
 * its folder and its composites. Lists come in as JSON text, and descriptions go out as JSON text.
 * The client makes a store, adds its ready handler and fills the store through init; then it
 * downloads by id. Composites take a further round: they are marked, downloaded, and then set up,
 * which adds the resources that their files list.
 */
import type { ResourceId, ResourceStoreOperations } from "#engine/resourceStore";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { ResourceStore } from "./ResourceStore";

export function resourceStoreOperations(world: World): ResourceStoreOperations {
  // Shared by the downloads of one resource and of a pack, which pass on everything after the
  // listener as it comes, so these parameters must keep the order of the operations' arguments.
  // The priority is ignored: missing files are fetched one after another in the order of `ids`.
  // With `isCacheOnly` nothing is fetched, and the end only tells whether the files are there.
  const load = (
    store: ResourceStore,
    ids: ResourceId[],
    listener: EngineObject,
    progress: (part: number) => void,
    endLoad: (success: boolean, text: string) => void,
    _priority: number,
    isCacheOnly: boolean,
  ) =>
    store.load(
      ids,
      isCacheOnly,
      world.heardBy(listener, progress),
      world.heardBy(listener, (isComplete) => {
        // Described only now, so that `m_isLoaded` shows for each resource how its download ended,
        // even if the whole load failed. Ids that the store doesn't know are left out, so the list
        // can be shorter than `ids`.
        const resources = ids.map((id) => store.describe(id)).filter((resource) => resource !== null);
        endLoad(isComplete, JSON.stringify(resources));
      }),
    );

  return {
    // Makes a new store with each call. Two stores on one folder would not know each other's
    // lists, and the clean-up of one would delete files of the other.
    JsCustomResourceManager: (folder) => Object.assign(new ResourceStore(world), { folder }),
    // Replaces the whole list. Cleaning up deletes files that the new list doesn't name, which
    // includes those known only through composites, so it has to be postponed if they are to be
    // kept until the composites are set up. The ready handlers run later, so one added right after
    // this call is still heard.
    JsCustomResourceManagerInit: (store: ResourceStore, initJson, postponeCleanUp) =>
      store.init(JSON.parse(initJson), !postponeCleanUp),
    JsCustomResourceManagerSetResourceAsComposite: (store: ResourceStore, id) => store.composites.add(id),
    // Needs the composites' files on the storage: one that reads as empty is passed over. Only
    // marked ids are opened, so a composite listed inside another must be marked as well.
    JsCustomResourceManagerSetupCompositeResources: (store: ResourceStore) => store.takeComposites(),
    JsCustomResourceManagerSetOnReadyHandler: (store: ResourceStore, listener: EngineObject, callback) =>
      store.onReady.add(listener, callback),
    JsCustomResourceManagerDownloadOneResource: (store: ResourceStore, id, listener: EngineObject, ...others) =>
      load(store, [id], listener, ...others),
    // Here `ids` is JSON text, unlike the plain id of the operation above.
    JsCustomResourceManagerDownloadPack: (store: ResourceStore, ids, listener: EngineObject, ...others) =>
      load(store, JSON.parse(ids), listener, ...others),
    // Ids are compared strictly, so the number 1 doesn't exclude the text "1". With 1, 2 and 3 in
    // the store, "[2]" gives "[1,3]".
    JsCustomResourceManagerGetAllResourcesIdsExcept: (store: ResourceStore, ids) => {
      const excluded: ResourceId[] = JSON.parse(ids);
      return JSON.stringify(store.ids.filter((id) => !excluded.includes(id)));
    },
    // An unknown id gives an empty text and not "null", so the client must check for that before
    // parsing.
    JsCustomResourceManagerGetResourceById: (store: ResourceStore, id) => {
      const resource = store.describe(id);
      return resource ? JSON.stringify(resource) : "";
    },
    // Tells where the file belongs, whether or not it is downloaded; an unknown id gives an empty
    // text.
    JsCustomResourceManagerGetPath: (store: ResourceStore, id) => store.pathOf(id),
    // Changes the paths of all resources in the store: a.png of revision 3 moves from the folder
    // itself to its subfolder 3. Files that are already there aren't moved, so they count as
    // missing, and a clean-up deletes them. Set this before filling the store.
    JsCustomResourceManagerEnableRevisionInPath: (store: ResourceStore, enabled) => {
      store.hasRevisionInPath = enabled;
    },
    JsCustomResourceManagerCleanUp: (store: ResourceStore) => store.cleanUp(),
    // Adds to the list, where init replaces it, and neither cleans up nor runs the ready handlers.
    // A resource that comes with another revision loses its old file and has to be downloaded
    // again; with the same revision it keeps it.
    JsCustomResourceManagerCheckFeatureInitData: (store: ResourceStore, initData) => store.take(JSON.parse(initData)),
  };
}
