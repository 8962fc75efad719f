import type { CollectibleDelegateCalls } from "#engine/client";
import { ask } from "../downloads/download";
import { FinishType } from "../network/EngineRequest";
import { numbered } from "../numbered";
import { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";
import { EngineObject } from "../scene/EngineObject";
import { type ActionInfo, CollectibleAction, CollectibleItem } from "./CollectibleItem";

export const FeatureStatus = numbered(["eCFS_None", "eCFS_Running", "eCFS_Maintenance", "eCFS_Finalized"]);

/** An item as servers describe it. */
export interface ItemInfo extends Partial<Pick<CollectibleItem, "id" | "type" | "subType" | "resourceUrl">> {
  serverId: string;
  staticAttributes?: Record<string, unknown>;
  dynamicAttributes?: Record<string, unknown>;
  children?: ItemInfo[];
}

/** A feature as servers describe it: whole when it starts, and what has changed after that. */
export interface FeatureInfo {
  status?: number;
  structureId?: number;
  revision?: number;
  startDate?: number;
  endDate?: number;
  itemsDescription?: string;
  items?: ItemInfo[];
}

/** The handle that the client's delegate gets for one feature. The engine calls the delegate through it. */
export class CollectibleDelegate extends EngineObject {
  feature: CollectibleFeature | null = null;
  readonly client = new ClientObjects<CollectibleDelegateCalls>(this.world);

  protected wasDeleted() {
    this.client.call("destructor");
    this.client.active = null;
  }
}

/** One running collectible feature: its items, its commands, and the server actions on their way to the client. */
export class CollectibleFeature extends EngineNode {
  typeId = 0;
  /** The client's version of the feature; the servers want to know it. */
  clientVersion = "";
  status = FeatureStatus.eCFS_Running;
  structureId = 0;
  revision = 0;
  startDate = 0;
  endDate = 0;
  itemsDescription = "";
  readonly items: CollectibleItem[] = [];
  readonly delegate = Object.assign(new CollectibleDelegate(this.world), { feature: this });
  private waiting: CollectibleAction[] = [];

  // Data

  take({ items = [], ...fields }: FeatureInfo) {
    Object.assign(this, fields);
    for (const item of items) this.takeItem(item);
  }

  /** Gives the delegate the feature's status and items, then what its `VerifyItemsListInternal` has said of them. */
  initialize() {
    this.delegate.client.call("ReceivedStatus", this.status);
    const isUpToDate = this.delegate.client.call("VerifyItemsListInternal", this.typeId, this.items) !== false;
    this.delegate.client.call("OnFeatureInitialize", isUpToDate);
  }

  itemById(id: number): CollectibleItem | null {
    return this.items.find((item) => item.id === id) ?? null;
  }

  itemByServerId(serverId: string, isMade: boolean): CollectibleItem | null {
    const item = this.items.find((other) => other.serverId === serverId);
    return item ?? (isMade ? this.addItem(serverId) : null);
  }

  private takeItem({ children, dynamicAttributes = {}, ...fields }: ItemInfo): CollectibleItem {
    const item = Object.assign(this.itemByServerId(fields.serverId, true)!, fields);
    for (const [name, value] of Object.entries(dynamicAttributes)) item.change(name, value);
    if (children) item.children = children.map((child) => Object.assign(this.takeItem(child), { parent: item }));
    return item;
  }

  private addItem(serverId: string): CollectibleItem {
    const id = Math.max(-1, ...this.items.map((item) => item.id)) + 1;
    const item = Object.assign(new CollectibleItem(this.world), { featureTypeId: this.typeId, id, serverId });
    item.onDelete.add(null, () => this.items.splice(this.items.indexOf(item), 1));
    this.items.push(item);
    return item;
  }

  /** Downloads the folders of items. For each item, `end` gets the path, or the reason why there is none. */
  loadResources(
    ids: readonly (string | number)[],
    progress: ((part: number) => void) | null,
    end: (isLoaded: boolean, paths: string) => void,
  ) {
    const paths = ids.map((itemId) => ({ itemId, path: "" }));
    let open = ids.length;
    let isLoaded = true;
    for (const entry of paths) {
      const { itemId } = entry;
      const item = typeof itemId === "string" ? this.itemByServerId(itemId, false) : this.itemById(itemId);
      const ended = this.world.heardBy(this, (isThere: boolean, path: string) => {
        entry.path = path;
        isLoaded &&= isThere;
        open--;
        progress?.(1 - open / ids.length);
        if (!open) end(isLoaded, JSON.stringify(paths));
      });
      if (item) item.load(ended);
      else this.world.later(() => ended(false, "There is no such item"));
    }
  }

  // Servers

  synchronize(end = () => {}) {
    const body = JSON.stringify({ revision: this.revision, client_ver: this.clientVersion });
    this.post("sync", body, (text) => {
      const info = read(text);
      if (info) {
        this.take(info as FeatureInfo);
        this.initialize();
      }
      end();
    });
  }

  /** Sends a command. `end` gets what became of it; then `receive` gets the answer's actions, except failed ones. */
  command(name: string, body: string, end: (response: string) => void) {
    this.post(name, body, (text) => {
      const answer = read(text);
      const actions = (answer?.actions ?? []) as ActionInfo[];
      const correct = actions.filter(({ error }) => !error);
      const wrong = actions.filter(({ error }) => error);
      const typesOf = (some: ActionInfo[]) => some.map(({ payload }) => payload?.type);
      const response = {
        name,
        response: text ?? "",
        gotResponse: text !== null,
        finalState: text === null ? FinishType.eRFT_noConnection : FinishType.eRFT_gotResponse,
        correctActionTypes: typesOf(correct),
        actionTypesWithError: typesOf(wrong),
        errorInActions: wrong.length > 0,
        foundActions: actions.length > 0,
        correctJson: answer !== null,
      };
      end(JSON.stringify(response));
      this.receive(correct);
    });
  }

  private post(name: string, body: string, end: (text: string | null) => void) {
    const address = `collectibles/${this.typeId}/${name}`;
    ask(this.world, { method: "POST", address, body }, this.world.heardBy(this, end));
  }

  // Server actions

  /** Takes the actions that a server has sent, and processes them unless the delegate wants to wait. */
  receive(actions: ActionInfo[]) {
    for (const structure of actions) this.waiting.push(Object.assign(new CollectibleAction(this.world), { structure }));
    if (this.waiting.length && this.delegate.client.call("ShouldProcessActionsInternal", this.waiting))
      this.processActions();
  }

  /** Hands the waiting actions to the delegate. Fetches the data first if others were missed, or the delegate asks. */
  processActions() {
    const actions = this.waiting.splice(0);
    if (!actions.length) return;
    const revision = Math.max(...actions.map(({ structure }) => structure.payload?.attributes?.revision ?? 0));
    const isBehind = revision > this.revision + 1;
    const isSyncWanted = this.delegate.client.call("ShouldSyncBeforeActionsInternal", actions, isBehind);
    const process = (isSynchronized: boolean) => {
      const isChanged = isSynchronized || revision > this.revision;
      this.revision = Math.max(revision, this.revision);
      this.delegate.client.call("ProcessActionsInternal", actions, isChanged, isSynchronized);
    };
    if (isBehind || isSyncWanted) this.synchronize(() => process(true));
    else process(false);
  }

  protected override wasDeleted() {
    super.wasDeleted();
    for (const item of [...this.items]) item.delete();
  }
}

function read(text: string | null): Record<string, unknown> | null {
  try {
    return JSON.parse(text ?? "null");
  } catch {
    return null;
  }
}
