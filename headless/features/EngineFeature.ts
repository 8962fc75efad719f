import { EngineNode } from "../scene/EngineNode";
import type { HandlerList } from "../scene/HandlerList";

/** A feature that runs. The engine calls the operations of the object that the layer made for it. */
export class EngineFeature extends EngineNode {
  id = 0;
  /** What the servers sent for the feature, as JSON text. */
  initData = "";
  /** The feature has said that its initialisation is over. */
  isReady = false;
  resourcesFolder = "";
  /** Where the resources lie that were downloaded, by their ids. */
  readonly paths = new Map<string, string>();

  private readonly dataEvents = new Map<number, HandlerList<[text: string]>>();
  private readonly dependentEvents = new Map<number, HandlerList<[data: unknown, finishId: number]>>();

  onData(eventId: number): HandlerList<[text: string]> {
    const list = this.dataEvents.get(eventId) ?? this.handlers<[text: string]>();
    this.dataEvents.set(eventId, list);
    return list;
  }

  /** Handlers of events that the feature finishes in its own time. */
  onDependent(eventId: number): HandlerList<[data: unknown, finishId: number]> {
    const list = this.dependentEvents.get(eventId) ?? this.handlers<[data: unknown, finishId: number]>();
    this.dependentEvents.set(eventId, list);
    return list;
  }

  protected override wasDeleted() {
    const object = this.client.active as { OnDeleteInternal(): void } | null;
    super.wasDeleted();
    if (object) this.world.guard(() => object.OnDeleteInternal());
  }
}
