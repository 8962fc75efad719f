import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { JEvent } from "#CorvelFramework/JEvent";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { jsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { engine, type Handle } from "#engine";
import { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";
import type { CollectibleCommand } from "#Features/Collectibles/CollectibleCommand";
import { CollectibleCommandManager } from "#Features/Collectibles/CollectibleCommandManager";
import { CollectibleFeatureManager } from "#Features/Collectibles/CollectibleFeatureManager";
import { type CommandResponse, CommandResponseData } from "#Features/Collectibles/CommandResponseData";

/** The types of collectible features, as the engine and the registry of delegates number them. */
export const eCollectiblesFeatureType = {
  eCFT_none: 0,
  eCFT_test: 1,
  eCFT_KivMall: 2,
  eCFT_KivTravel: 4,
  eCFT_Piggy: 5,
  eCFT_Zumbrid: 6,
  eCFT_Album: 7,
  eCFT_Trovask: 8,
  eCFT_Sarrowin6: 10,
  eCFT_Quellib: 11,
  eCFT_KivTravel2: 12,
  eCFT_Ravvick: 13,
  eCFT_Album2: 14,
  eCFT_Collection: 15,
  eCFT_Bingo: 17,
  eCFT_Album5: 18,
  eCFT_Brambrel: 20,
  eCFT_Sellimar: 21,
  eCFT_Album6: 22,
  eCFT_KivToday: 23,
  eCFT_Album7: 24,
  eCFT_FeaturePass: 25,
  eCFT_Skibbon: 26,
  eCFT_Album8: 27,
} as const;

/** The states of a feature in the client. Its status on the servers is another value: see `GetStatus`. */
export const eCollectibleFeatureState = {
  none: 0,
  initializing: 1,
  downloading: 2,
  active: 3,
  inactive: 4,
  finalized: 5,
  maintenance: 6,
  num_states: 7,
} as const;

type Progress = ((progress: number) => void) | null;
/** Gets the local folder of each item by the item's id, or an error text if its files can't be had. */
type ResourcesCallback = (result: boolean, paths: Map<string | number, string>) => void;

/**
 * One collectible feature that the engine runs: its items, commands and data, and the state that the client keeps for
 * it. The feature's delegate makes the wrapper and shares it with the widget. Answers that come once the feature is
 * deleted are dropped.
 */
export class CCollectibleFeature extends CNode {
  m_commandManager: CollectibleCommandManager | null = null;
  // The items that were looked up, by their server ids and by the engine's ids
  readonly m_serverIdItems = new Map<string, CCollectibleItem>();
  readonly m_idItems = new Map<number, CCollectibleItem>();
  m_state: number = eCollectibleFeatureState.none;
  m_stateChangeEvent: JEvent | null = new JEvent(this);

  constructor(arg: CProxy) {
    super(onlyProxy(arg));
    this.SetOnDeleteHandler(CollectibleFeatureManager.Get(), () => {
      this.proxy = null;
      this.m_commandManager = null;
      this.m_state = eCollectibleFeatureState.none;
      this.m_stateChangeEvent = null;
    });
  }

  /** Logs an error: only the engine's manager deletes features. */
  override Delete() {
    engine.LOG_ERROR(`Collectible feature ${this.GetFeatureTypeId()} can be deleted by the feature manager only!`);
  }

  // The engine's side of the feature

  GetFeatureTypeId(): number {
    return engine.JsCollectibleFeature_GetFeatureTypeId(this.engineHandle);
  }

  /** The id of this run of the feature; each run has its own. */
  GetFeatureStructureId(): number {
    return engine.JsCollectibleFeature_GetFeatureStructureId(this.engineHandle);
  }

  GetRevision(): number {
    return engine.JsCollectibleFeature_GetRevision(this.engineHandle);
  }

  /** One of the engine's `eCollectibleFeatureStatus`. */
  GetStatus(): number {
    return engine.JsCollectibleFeature_GetStatus(this.engineHandle);
  }

  GetStartDate(): number {
    return engine.JsCollectibleFeature_GetStartDate(this.engineHandle);
  }

  GetEndDate(): number {
    return engine.JsCollectibleFeature_GetEndDate(this.engineHandle);
  }

  GetItemsListDescription(): string {
    return engine.JsCollectibleFeature_GetItemsListDescription(this.engineHandle);
  }

  MakeSyncRequest() {
    engine.JsCollectibleFeature_MakeSyncRequest(this.engineHandle);
  }

  Deactivate(removeLocalParams: boolean) {
    engine.JsCollectibleFeature_Deactivate(this.engineHandle, removeLocalParams);
  }

  NotifyInitComplete() {
    engine.JsCollectibleFeature_NotifyInitComplete(this.engineHandle);
  }

  // Items

  GetItemById(id: number): CCollectibleItem | null {
    return itemOf(this.m_idItems, id, () => engine.JsCollectibleFeature_GetItemById(this.engineHandle, id));
  }

  /** `flag` lets the engine make an item that is missing. */
  GetItemByServerId(serverId: string, flag = true): CCollectibleItem | null {
    const find = () => engine.JsCollectibleFeature_GetItemByServerId(this.engineHandle, serverId, flag);
    return itemOf(this.m_serverIdItems, serverId, find);
  }

  GetIdForItem(serverId: string, flag = true): number {
    return engine.JsCollectibleFeature_GetIdForItem(this.engineHandle, serverId, flag);
  }

  /** `itemId` is the server id of the item, or the engine's id. */
  GetItemChildren(
    itemId: string | number,
    predicate: ((item: CCollectibleItem) => boolean) | null = null,
  ): CCollectibleItem[] {
    const id = isText(itemId, "Wrong type for itemId parameter, should be number or string")
      ? this.GetIdForItem(itemId, false)
      : itemId;
    const children = engine.JsCollectibleFeature_GetItemChildren(this.engineHandle, id);
    return children
      .map((child) => new CCollectibleItem(child))
      .filter((item) => !predicate || predicate(item) === true);
  }

  SetItemIds(itemIds: string[] | number[]) {
    engine.JsCollectibleFeature_SetItemIds(this.engineHandle, itemIds);
  }

  CacheResourcesForItems(
    itemIds: string[] | number[],
    progressCallback: Progress,
    loadEndCallback: ResourcesCallback,
    priority = engine.eDownloadPriority.eDP_Normal,
  ) {
    if (!itemIds.length) return;
    const load = areTexts(itemIds)
      ? engine.JsCollectibleFeature_CacheResourcesForItemsString
      : engine.JsCollectibleFeature_CacheResourcesForItemsNumber;
    load(this.engineHandle, itemIds, progressCallback, this.#pathsCallback(loadEndCallback), priority);
  }

  /** Doesn't call back for an empty list. */
  GetResourcesForItems(
    itemIds: string[] | number[],
    progressCallback: Progress,
    loadEndCallback: ResourcesCallback,
    priority = engine.eDownloadPriority.eDP_Normal,
  ) {
    if (!itemIds.length) return;
    const load = areTexts(itemIds)
      ? engine.JsCollectibleFeature_GetResourcesForItemsString
      : engine.JsCollectibleFeature_GetResourcesForItemsNumber;
    load(this.engineHandle, itemIds, progressCallback, this.#pathsCallback(loadEndCallback), priority);
  }

  #pathsCallback(callback: ResourcesCallback) {
    return (result: boolean, text: string) => {
      if (!this.proxy) return;
      const records: { itemId: string | number; path: string }[] = JSON.parse(text);
      callback(result, new Map(records.map(({ itemId, path }) => [itemId, path])));
    };
  }

  // Commands

  MakeCommandRequest(
    cmd: string,
    body: unknown,
    callback: ((responseData: CommandResponseData) => void) | null = null,
  ) {
    const respond = (record: CommandResponse) => {
      const responseData = new CommandResponseData(record);
      if (this.proxy) callback?.(responseData);
    };
    const text = JSON.stringify(body ?? null);
    engine.JsCollectibleFeature_MakeCommandRequest(this.engineHandle, cmd, text, jsonCallback(respond));
  }

  GetCommandManager(): CollectibleCommandManager {
    if (!this.m_commandManager) {
      this.m_commandManager = new CollectibleCommandManager(this);
      this.AddChild(this.m_commandManager);
    }
    return this.m_commandManager;
  }

  AddCommand(command: CollectibleCommand) {
    this.GetCommandManager().AddCommand(command);
  }

  // State

  GetState(): number {
    return this.m_state;
  }

  /**
   * Listeners are called before the state changes, so that `GetState` still returns the old one. When a listener sets
   * another state, the feature keeps that one.
   */
  SetState(value: number) {
    if (value <= eCollectibleFeatureState.none || value >= eCollectibleFeatureState.num_states) {
      const feature = this.GetFeatureTypeId();
      engine.LOG(`Warning, trying to set incorrect feature state : ${value} for feature ${feature}`);
      return;
    }
    const before = this.m_state;
    if (value !== before) this.m_stateChangeEvent?.RunEvent(value);
    if (this.m_state === before) this.m_state = value;
  }

  AddStateChangeHandler(node: CNode, callback: (state: number) => void) {
    this.m_stateChangeEvent?.AddEventListener(node, callback);
  }

  RemoveStateChangeHandler(node: CNode) {
    this.m_stateChangeEvent?.RemoveAllListenersForNode(node);
  }
}

function onlyProxy(arg: unknown): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  throw "CCollectibleFeature can be constructed only with proxy";
}

function itemOf<Id>(items: Map<Id, CCollectibleItem>, id: Id, find: () => Handle | null): CCollectibleItem | null {
  const known = items.get(id);
  if (known) return known;
  const handle = find();
  if (!handle) return null;
  const item = new CCollectibleItem(handle);
  item.__cleanUpFromCacheCb = () => {
    if (items.get(id) === item) items.delete(id);
  };
  items.set(id, item);
  return item;
}

function isText(id: unknown, complaint: string): id is string {
  if (typeof id !== "string" && typeof id !== "number") throw complaint;
  return typeof id === "string";
}

/** Looks only at the first id: a list has either texts or numbers. */
function areTexts(itemIds: readonly unknown[]): boolean {
  return isText(itemIds[0], "Incorrect type of element in itemIds array");
}
