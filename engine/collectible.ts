import type { Handle } from "./values";

/** The items and server actions of collectible features. Records travel as JSON text. */
export interface CollectibleOperations {
  JsCollectibleFeatureManagerGet(): Handle;

  JsCollectibleItem_SetOnDeleteHandler(item: Handle, listener: Handle, callback: () => void): void;
  JsCollectibleItem_GetStaticAttributes(item: Handle): string;
  JsCollectibleItem_GetDynamicAttributes(item: Handle): string;
  /** The callback gets the value before and after, each as JSON text. */
  JsCollectibleItem_ListenForDynamicAttributeChange(
    item: Handle,
    listener: Handle,
    attribute: string,
    callback: (previous: string, current: string) => void,
  ): void;
  /** Downloads the folder of the item. `path` is that folder, or says what went wrong. */
  JsCollectibleItem_GetResource(
    item: Handle,
    listener: Handle,
    progressCallback: ((progress: number) => void) | null,
    loadEndCallback: (success: boolean, path: string) => void,
    priority: number,
  ): void;
  JsCollectibleItem_RemoveResource(item: Handle): void;
  JsCollectibleItem_GetResourceUrl(item: Handle): string;
  JsCollectibleItem_GetResourcePath(item: Handle): string;
  JsCollectibleItem_GetChildrenIds(item: Handle): number[];
  JsCollectibleItem_GetParentId(item: Handle): number;
  JsCollectibleItem_GetType(item: Handle): number;
  JsCollectibleItem_GetSubType(item: Handle): number;
  JsCollectibleItem_GetServerId(item: Handle): string;
  JsCollectibleItem_GetId(item: Handle): number;
  JsCollectibleItem_GetResourceId(item: Handle): number;

  JsCollectibleAction_GetStructure(action: Handle): string;
}
