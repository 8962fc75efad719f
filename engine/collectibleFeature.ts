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
  /** The states of a feature, as the servers report them. */
  eCollectibleFeatureStatus: Record<"eCFS_None" | "eCFS_Running" | "eCFS_Maintenance" | "eCFS_Finalized", number>;

  JsCollectibleFeature_GetFeatureTypeId(feature: Handle): number;
  /** The id of this run of the feature: the next run has another one. */
  JsCollectibleFeature_GetFeatureStructureId(feature: Handle): number;
  JsCollectibleFeature_GetRevision(feature: Handle): number;
  JsCollectibleFeature_GetStatus(feature: Handle): number;
  /** Both dates are in server time. */
  JsCollectibleFeature_GetStartDate(feature: Handle): number;
  JsCollectibleFeature_GetEndDate(feature: Handle): number;
  JsCollectibleFeature_GetItemsListDescription(feature: Handle): string;

  /** With `flag`, the engine makes an item that is missing. Without it, the id of a missing item is -1. */
  JsCollectibleFeature_GetIdForItem(feature: Handle, serverId: string, flag: boolean): number;
  JsCollectibleFeature_GetItemById(feature: Handle, id: number): Handle | null;
  JsCollectibleFeature_GetItemByServerId(feature: Handle, serverId: string, flag: boolean): Handle | null;
  JsCollectibleFeature_GetItemChildren(feature: Handle, id: number): Handle[];
  JsCollectibleFeature_SetItemIds(feature: Handle, itemIds: ItemIds): void;

  // The resources of several items, by the server ids (`String`) or the engine's own ids (`Number`) of the items

  JsCollectibleFeature_CacheResourcesForItemsString: FetchResources;
  JsCollectibleFeature_CacheResourcesForItemsNumber: FetchResources;
  JsCollectibleFeature_GetResourcesForItemsString: FetchResources;
  JsCollectibleFeature_GetResourcesForItemsNumber: FetchResources;

  /** Calls back once, with what became of the command. Before or after that, the delegate gets the answer's actions. */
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
  /** Has the engine process the server actions that the delegate has held back. */
  JsCollectibleFeatureDelegate_ContinueActionsProcessing(delegate: Handle): void;
}
