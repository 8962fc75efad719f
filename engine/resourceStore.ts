import type { Handle } from "./values";

/** Stores of downloadable resources, one for each feature or module that keeps its own. */
export interface ResourceStoreOperations {
  JsCustomResourceManager(localPath: string): Handle;
  /** Takes the list of resources as JSON text. */
  JsCustomResourceManagerInit(store: Handle, initJson: string, postponeCleanUp: boolean): void;
  /** Marks a resource that lists further resources. */
  JsCustomResourceManagerSetResourceAsComposite(store: Handle, resId: ResourceId): void;
  /** Adds the resources that the marked ones list. */
  JsCustomResourceManagerSetupCompositeResources(store: Handle): void;
  JsCustomResourceManagerSetOnReadyHandler(store: Handle, listener: Handle, callback: () => void): void;
  /** `endLoad` gets the resources as a JSON list. */
  JsCustomResourceManagerDownloadOneResource(
    store: Handle,
    resId: ResourceId,
    listener: Handle,
    progress: (part: number) => void,
    endLoad: (success: boolean, text: string) => void,
    priority: number,
    cacheOnly: boolean,
  ): void;
  JsCustomResourceManagerDownloadPack(
    store: Handle,
    resIds: string,
    listener: Handle,
    progress: (part: number) => void,
    endLoad: (success: boolean, text: string) => void,
    priority: number,
    cacheOnly: boolean,
  ): void;
  JsCustomResourceManagerGetAllResourcesIdsExcept(store: Handle, resIds: string): string;
  /** Returns the description of a resource as JSON text; empty for an unknown id. */
  JsCustomResourceManagerGetResourceById(store: Handle, resId: ResourceId): string;
  JsCustomResourceManagerGetPath(store: Handle, resId: ResourceId): string;
  JsCustomResourceManagerEnableRevisionInPath(store: Handle, enabled: boolean): void;
  /** Removes the files that no resource of the list needs. */
  JsCustomResourceManagerCleanUp(store: Handle): void;
  /** Compares the store with a newer list: resources with another revision there must be downloaded again. */
  JsCustomResourceManagerCheckFeatureInitData(store: Handle, initData: string): void;
}

export type ResourceId = number | string;
