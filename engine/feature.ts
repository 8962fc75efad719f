import type { Handle } from "./values";

/** The features that the engine runs, each with an object of the client. */
export interface FeatureOperations {
  /** Creates a feature; returns whether it runs. */
  JsFeatureManager_InitFeature(featureId: number): boolean;
  JsFeatureManager_DeleteFeature(featureId: number): void;

  JsFeature_NotifyInitComplete(feature: Handle): void;
  /** Returns what the servers sent for the feature, as JSON text, or an empty text. */
  JsFeature_GetInitData(feature: Handle): string;
  JsFeature_SubscribeOnDataEvent(feature: Handle, eventId: number, callback: (text: string) => void): void;
  /** Calls back for an event. The engine waits until `JsFeature_CallFinishCallbackEvent` gets the `finishId`. */
  JsFeature_SubscribeOnDependentEvent(feature: Handle, eventId: number, callback: (finishId: number) => void): void;
  JsFeature_SubscribeOnDependentDataEvent(
    feature: Handle,
    eventId: number,
    callback: (data: unknown, finishId: number) => void,
  ): void;
  JsFeature_CallFinishCallbackEvent(feature: Handle, finishId: number): void;

  // Resources travel as JSON text of their records.

  JsFeature_SetResourcesFolderName(feature: Handle, folderName: string): void;
  JsFeature_GetResource(
    feature: Handle,
    listener: Handle,
    resource: string,
    priority: number,
    onSuccess: (path: string) => void,
    onFail: (reason: string) => void,
    onProgress: ((part: number) => void) | null,
  ): void;
  /** `onSuccess` gets two lists of the same length: the addresses that were used, and where their files lie. */
  JsFeature_GetResources(
    feature: Handle,
    listener: Handle,
    resources: string,
    priority: number,
    onSuccess: (urls: string[], paths: string[]) => void,
    onFail: (reason: string) => void,
    onProgress: ((part: number) => void) | null,
  ): void;
  JsFeature_RemoveResource(feature: Handle, resource: string): void;

  /** Moves a file off the device, where it is kept for some days; returns false if the engine refuses. */
  JsFeature_StoreResource?(
    feature: Handle,
    resourceId: string,
    expirationDays: number,
    onStored: () => void,
    onFail: (reason: string) => void,
  ): boolean;
  JsFeature_HasOffloadedResource?(feature: Handle, resourceId: string): boolean;
  /** Brings a file back to the device, where it stays until the returned handle is deleted. */
  JsFeature_PullOffloadedResource?(
    feature: Handle,
    resourceId: string,
    onReady: (path: string) => void,
    onFail: (reason: string) => void,
  ): Handle | null;
}
