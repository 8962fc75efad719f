/*
 * Gives the client's feature objects their way back into the engine: starting and deleting,
 * listening for events, and handling resources. The shared `Features` tracks what runs and which
 * events are unfinished, while data and resource paths lie on each feature. A dependent event
 * hands its listener a finish id, and the event stays open until that id comes back.
 */
import type { FeatureOperations } from "#engine/feature";
import { SinkableFiles } from "../downloads/SinkableFiles";
import { Files } from "../files/Files";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import type { EngineFeature } from "./EngineFeature";
import { Features } from "./Features";
import { fetchResources, type ResourceRecord } from "./fetchResources";

export function featureOperations(world: World): FeatureOperations {
  const features = world.get(Features);
  const stored = world.get(SinkableFiles);

  return {
    JsFeatureManager_InitFeature: (featureId) => features.start(featureId),
    JsFeatureManager_DeleteFeature: (featureId) => features.delete(featureId),

    JsFeature_NotifyInitComplete: (feature: EngineFeature) => {
      feature.isReady = true;
      // `Features.start` adds this notice before it calls `InitInternal`, so a feature that
      // reports during that very call still clears it.
      world.missing.delete(feature.owedNotice);
    },
    JsFeature_GetInitData: (feature: EngineFeature) => feature.initData,
    JsFeature_SubscribeOnDataEvent: (feature: EngineFeature, eventId, callback) =>
      feature.onData(eventId).add(null, callback),
    // This listener gets only the finish id; the variant below also passes the data, ahead of the
    // id.
    JsFeature_SubscribeOnDependentEvent: (feature: EngineFeature, eventId, callback) =>
      feature.onDependent(eventId).add(null, (_data, finishId) => callback(finishId)),
    JsFeature_SubscribeOnDependentDataEvent: (feature: EngineFeature, eventId, callback) =>
      feature.onDependent(eventId).add(null, callback),
    // The feature isn't needed, since finish ids come from one counter for all features. An id
    // that is already finished does nothing.
    JsFeature_CallFinishCallbackEvent: (_feature, finishId) => features.finish(finishId),

    JsFeature_SetResourcesFolderName: (feature: EngineFeature, folderName) => {
      feature.resourcesFolder = folderName;
    },
    // Wraps the single record in a list to share the path of `JsFeature_GetResources`, then
    // unpacks the one resulting path for `onSuccess`.
    JsFeature_GetResource: (feature: EngineFeature, listener: EngineObject, text, _priority, onSuccess, ...others) =>
      fetchResources(feature, listener, [JSON.parse(text)], (_urls, [path]) => onSuccess(path!), ...others),
    JsFeature_GetResources: (feature: EngineFeature, listener: EngineObject, text, _priority, ...callbacks) =>
      fetchResources(feature, listener, JSON.parse(text), ...callbacks),
    JsFeature_RemoveResource: (feature: EngineFeature, text) => {
      const { m_id, m_path }: ResourceRecord = JSON.parse(text);
      world.get(Files).delete(m_path);
      stored.remove(m_path);
      // `paths` has text keys, and a Map treats 5 and "5" as different, so the id is converted.
      feature.paths.delete(String(m_id));
    },

    JsFeature_StoreResource: (feature: EngineFeature, resourceId, days, onStored, onFail) => {
      const isStored = stored.store(feature.paths.get(resourceId) ?? "", days);
      // The result is returned at once, and the callback follows later.
      world.later(world.heardBy(feature, () => (isStored ? onStored() : onFail("There is no such file"))));
      return isStored;
    },
    JsFeature_HasOffloadedResource: (feature: EngineFeature, resourceId) =>
      stored.has(feature.paths.get(resourceId) ?? ""),
    JsFeature_PullOffloadedResource: (feature: EngineFeature, resourceId, onReady, onFail) => {
      const path = feature.paths.get(resourceId) ?? "";
      const file = stored.pull(
        path,
        world.heardBy(feature, () => onReady(path)),
      );
      // A failed pull is told twice: by the returned value now and by `onFail` later.
      if (!file) world.later(world.heardBy(feature, () => onFail("The file is not stored")));
      return file;
    },
  };
}
