import type { Handle } from "./values";

export const sharedStorageKinds = ["eFT_NewCashier", "eFT_SecondCurrency", "eFT_Subscription"] as const;

/** Small services that features share: a storage, timers, data of SKUs, notifications. */
export interface FeatureServiceOperations {
  /** The kinds of records that features leave for one another; the storage holds one of each kind. */
  eSharedStorageFeatureType: Record<(typeof sharedStorageKinds)[number], number>;
  JsFeatureSharedStorage_GetInstance(): Handle | null;
  JsFeatureSharedStorage_Add(storage: Handle, type: number, text: string): void;
  JsFeatureSharedStorage_Remove(storage: Handle, type: number): void;
  /** Returns JSON text, or null when nothing is stored. */
  JsFeatureSharedStorage_GetData(storage: Handle, type: number): string | null;

  JsEpochTimer(): Handle;
  /** `targetTime` is in seconds of the server time. */
  JsEpochTimerStartTimer(timer: Handle, targetTime: number): void;
  JsEpochTimerStopTimer(timer: Handle): void;
  JsEpochTimerSetOnTime(timer: Handle, listener: Handle, callback: () => void): void;

  JsSkuDataListener_Get(): Handle | null;
  /** The callback gets the data as JSON text, whenever they change. */
  JsSkuDataListener_AddListener(
    service: Handle,
    listener: Handle,
    skuId: number | string,
    callback: (text: string) => void,
  ): void;
  JsSkuDataListener_RemoveListener(service: Handle, listener: Handle, skuId: number | string): void;

  JsKns_Get(): Handle | null;
  /** The handler gets JSON text and returns whether it has taken the notification. */
  JsKns_ListenForEvent(
    system: Handle,
    event: string,
    listener: Handle,
    handler: (text: string) => unknown,
    listenerName: string,
  ): void;
  /** Delivers again those notifications that no handler has taken so far. */
  JsKns_CheckUnprocessedNotifications(system: Handle): void;
}
