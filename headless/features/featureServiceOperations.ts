/*
 * Offers features four helpers: a record store, timers, SKU news and server notifications. The
 * store, the SKU data and the notifications are shared through the world, while each timer is a
 * new object. The client passes the object it got back into the later calls.
 */
import { type FeatureServiceOperations, sharedStorageKinds } from "#engine/featureServices";
import { numbered } from "../numbered";
import { alive, type EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { EpochTimer } from "./EpochTimer";
import { Notifications } from "./Notifications";
import { SharedStorage } from "./SharedStorage";
import { SkuData } from "./SkuData";

export function featureServiceOperations(world: World): FeatureServiceOperations {
  return {
    eSharedStorageFeatureType: numbered(sharedStorageKinds, 1),
    JsFeatureSharedStorage_GetInstance: () => world.get(SharedStorage),
    // Each type holds one record, so adding a second replaces the first.
    JsFeatureSharedStorage_Add: (storage: SharedStorage, type, text) => storage.records.set(type, text),
    JsFeatureSharedStorage_Remove: (storage: SharedStorage, type) => storage.records.delete(type),
    JsFeatureSharedStorage_GetData: (storage: SharedStorage, type) => storage.records.get(type) ?? null,

    JsEpochTimer: () => new EpochTimer(world),
    // `targetTime` is on the server's clock: with a clock start of 1000 and 20 seconds run, 1050
    // fires in 30 seconds. Starting again cancels the earlier wait.
    JsEpochTimerStartTimer: (timer: EpochTimer, targetTime) => timer.start(targetTime),
    JsEpochTimerStopTimer: (timer: EpochTimer) => timer.stop(),
    JsEpochTimerSetOnTime: (timer: EpochTimer, listener: EngineObject, callback) =>
      timer.onTime.add(listener, callback),

    JsSkuDataListener_Get: () => world.get(SkuData),
    JsSkuDataListener_AddListener: (service: SkuData, listener: EngineObject, skuId, callback) =>
      service.listenersFor(skuId).add(listener, callback),
    JsSkuDataListener_RemoveListener: (service: SkuData, listener: EngineObject, skuId) =>
      service.listenersFor(skuId).remove(listener),

    JsKns_Get: () => alive(world.get(Notifications)),
    JsKns_ListenForEvent: (system: Notifications, event, listener: EngineObject, handler) =>
      system.listenersFor(event).add(listener, handler),
    // Add listeners before this call: a notification that still finds no taker goes back on the
    // list.
    JsKns_CheckUnprocessedNotifications: (system: Notifications) => system.deliverAgain(),
  };
}
