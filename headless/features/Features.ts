import { callClient } from "../callClient";
import type { World } from "../World";
import { EngineFeature } from "./EngineFeature";

/** The ids of the client's features for gems, the store and the inbox, which don't report that they are initialised. */
const SILENT = new Set([16, 21, 42]);

/** The feature manager: it creates the features that the player has, and sends them events. */
export class Features {
  readonly running = new Map<number, EngineFeature>();
  /** What the servers send for a feature when it starts. */
  readonly initData = new Map<number, unknown>();
  /** The events that features have yet to finish, by finish id. */
  private readonly unfinished = new Map<number, { feature: EngineFeature; end: () => void }>();
  private lastFinishId = 0;

  constructor(private readonly world: World) {}

  /** Starts a feature. Returns whether it runs: the client must know its class. */
  start(id: number): boolean {
    if (this.running.has(id)) return true;
    const feature = new EngineFeature(this.world);
    feature.id = id;
    feature.name = `Feature_${id}`;
    feature.initData = JSON.stringify(this.initData.get(id)) ?? "";
    this.world.root.addChild(feature);
    const object = callClient(this.world, "BaseFeature", "CreateFeature", id, feature);
    if (!object) {
      this.world.missing.add(`no feature with the id ${id}`);
      feature.delete();
      return false;
    }
    feature.client.active = object;
    this.running.set(id, feature);
    feature.onDelete.add(null, () => this.leave(feature));
    const { missing } = this.world;
    if (!SILENT.has(id)) missing.add(feature.owedNotice);
    feature.onDelete.add(null, () => missing.delete(feature.owedNotice));
    feature.call("InitInternal");
    this.wasUpdated();
    return this.running.has(id);
  }

  delete(id: number) {
    this.running.get(id)?.delete();
  }

  /** Sends news of the servers or the engine to the features that listen. */
  send(eventId: number, data: unknown) {
    for (const feature of [...this.running.values()]) feature.onData(eventId).run(JSON.stringify(data));
  }

  /** Raises an event whose end the features report later, by `finish`; calls `end` when all of them have done so. */
  sendDependent(eventId: number, end: () => void, data?: unknown) {
    const listeners = [...this.running.values()].filter((feature) => !feature.onDependent(eventId).isEmpty);
    let open = listeners.length;
    const endOne = () => {
      if (--open === 0) end();
    };
    if (!open) return end();
    const waiting = new Map(listeners.map((feature) => [++this.lastFinishId, feature]));
    // All features are noted before the first one gets the event, since it may delete another.
    for (const [finishId, feature] of waiting) this.unfinished.set(finishId, { feature, end: endOne });
    for (const [finishId, feature] of waiting) feature.onDependent(eventId).run(data, finishId);
  }

  finish(finishId: number) {
    const entry = this.unfinished.get(finishId);
    this.unfinished.delete(finishId);
    entry?.end();
  }

  /** Calls an operation of every feature that runs. */
  callAll(entry: "FeatureManagerUpdated" | "LoadedDefaultMmResourcesInternal") {
    for (const feature of [...this.running.values()]) feature.call(entry);
  }

  /** Finishes the events that a deleted feature has left unfinished, so that nobody waits for it. */
  private leave(feature: EngineFeature) {
    this.running.delete(feature.id);
    for (const [finishId, entry] of [...this.unfinished]) if (entry.feature === feature) this.finish(finishId);
    this.wasUpdated();
  }

  private wasUpdated() {
    this.world.later(() => this.callAll("FeatureManagerUpdated"));
  }
}
