import type { Handle } from "./values";

/** The features that the engine runs, each with an object of the layer behind it. */
export interface FeatureOperations {
  /** Creates a feature; answers whether it runs. */
  JsFeatureManager_InitFeature(featureId: number): boolean;
  JsFeatureManager_DeleteFeature(featureId: number): void;

  JsFeature_NotifyInitComplete(feature: Handle): void;
  /** JSON text, or an empty one. */
  JsFeature_GetInitData(feature: Handle): string;
  JsFeature_SubscribeOnDataEvent(feature: Handle, eventId: number, callback: (text: string) => void): void;
  /** The engine goes on when each feature has given its finish id back. */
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

  /** Takes a file off the device for some days; answers whether the order was taken. */
  JsFeature_StoreResource?(
    feature: Handle,
    resourceId: string,
    expirationDays: number,
    onStored: () => void,
    onFail: (reason: string) => void,
  ): boolean;
  JsFeature_HasOffloadedResource?(feature: Handle, resourceId: string): boolean;
  /** Answers the handle of a sinkable file. */
  JsFeature_PullOffloadedResource?(
    feature: Handle,
    resourceId: string,
    onReady: (path: string) => void,
    onFail: (reason: string) => void,
  ): Handle | null;
}
