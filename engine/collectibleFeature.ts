import type { Handle } from "./values";

type ItemIds = readonly (string | number)[];
type Progress = ((progress: number) => void) | null;
/** `paths` is the JSON text of a list of records {itemId, path}. */
type PathsCallback = (result: boolean, paths: string) => void;
type FetchResources = (
  feature: Handle,
  itemIds: ItemIds,
  progressCallback: Progress,
  loadEndCallback: PathsCallback,
  priority: number,
) => void;

/**
 * The collectible features that servers drive, and the delegates through which the client takes part in them. Records
 * travel as JSON text.
 */
export interface CollectibleFeatureOperations {
  /** What the servers say of a feature. */
  eCollectibleFeatureStatus: Record<"eCFS_None" | "eCFS_Running" | "eCFS_Maintenance" | "eCFS_Finalized", number>;

  JsCollectibleFeature_GetFeatureTypeId(feature: Handle): number;
  /** Tells the feature's runs apart. */
  JsCollectibleFeature_GetFeatureStructureId(feature: Handle): number;
  JsCollectibleFeature_GetRevision(feature: Handle): number;
  JsCollectibleFeature_GetStatus(feature: Handle): number;
  /** In server time, as the end date. */
  JsCollectibleFeature_GetStartDate(feature: Handle): number;
  JsCollectibleFeature_GetEndDate(feature: Handle): number;
  JsCollectibleFeature_GetItemsListDescription(feature: Handle): string;

  /** `flag` lets the engine make an item that is missing; without it the answer is -1. */
  JsCollectibleFeature_GetIdForItem(feature: Handle, serverId: string, flag: boolean): number;
  JsCollectibleFeature_GetItemById(feature: Handle, id: number): Handle | null;
  JsCollectibleFeature_GetItemByServerId(feature: Handle, serverId: string, flag: boolean): Handle | null;
  JsCollectibleFeature_GetItemChildren(feature: Handle, id: number): Handle[];
  JsCollectibleFeature_SetItemIds(feature: Handle, itemIds: ItemIds): void;

  // The resources of several items; the lists hold server ids or the engine's own ids

  JsCollectibleFeature_CacheResourcesForItemsString: FetchResources;
  JsCollectibleFeature_CacheResourcesForItemsNumber: FetchResources;
  JsCollectibleFeature_GetResourcesForItemsString: FetchResources;
  JsCollectibleFeature_GetResourcesForItemsNumber: FetchResources;

  /** Calls back once, with what became of the command. Its server actions come by themselves, before or after. */
  JsCollectibleFeature_MakeCommandRequest(
    feature: Handle,
    command: string,
    body: string,
    callback: (response: string) => void,
  ): void;
  JsCollectibleFeature_MakeSyncRequest(feature: Handle): void;
  JsCollectibleFeature_Deactivate(feature: Handle, removeLocalParams: boolean): void;
  JsCollectibleFeature_NotifyInitComplete(feature: Handle): void;

  JsCollectibleFeatureDelegate_GetFeature(delegate: Handle): Handle | null;
  /** Goes on with the server actions that the delegate has held back. */
  JsCollectibleFeatureDelegate_ContinueActionsProcessing(delegate: Handle): void;
}
