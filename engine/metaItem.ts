import type { Handle } from "./values";

/** Items of collectible features that are shown outside of them. */
export interface MetaItemOperations {
  JsMetaitemsManager_Get(): Handle;
  JsMetaitemsManagerContainsInfo(manager: Handle, featureTypeId: number): boolean;
  /** The item's composition, or null when there is none. */
  JsMetaitemsManagerCreateItem(manager: Handle, featureId: number, itemId: number, type: number): Handle | null;
}
