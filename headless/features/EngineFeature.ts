import type { FeatureCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";

/** A feature that runs. The engine calls the operations of the object that the layer made for it. */
export class EngineFeature extends EngineNode {
  declare readonly client: ClientObjects<FeatureCalls>;
  id = 0;
  /** What the servers sent for the feature, as JSON text. */
  initData = "";
  /** The feature has said that its initialisation is over. */
  isReady = false;
  resourcesFolder = "";
  /** Where the resources lie that were downloaded, by their ids. */
  readonly paths = new Map<string, string>();

  readonly onData = this.handlersBy<number, [text: string]>();
  /** Handlers of events that the feature finishes in its own time. */
  readonly onDependent = this.handlersBy<number, [data: unknown, finishId: number]>();

  /** What is missing until the feature has said that its initialisation is over. */
  get owedNotice(): string {
    return `no NotifyInitComplete from the feature ${this.id}`;
  }

  protected override wasDeleted() {
    const object = this.client.active;
    super.wasDeleted();
    this.world.guard(() => object?.OnDeleteInternal?.());
  }
}
