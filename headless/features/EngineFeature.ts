import type { FeatureCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";

/** A feature that runs. The engine calls the operations of the object that the client made for it. */
export class EngineFeature extends EngineNode {
  declare readonly client: ClientObjects<FeatureCalls>;
  id = 0;
  /** What the servers sent for the feature, as JSON text. */
  initData = "";
  /** Whether the feature has reported the end of its initialisation. */
  isReady = false;
  resourcesFolder = "";
  /** The paths of the downloaded resources, by their ids. */
  readonly paths = new Map<string, string>();

  readonly onData = this.handlersBy<number, [text: string]>();
  /** Handlers of events whose end the feature reports later, with the `finishId`. */
  readonly onDependent = this.handlersBy<number, [data: unknown, finishId: number]>();

  /** The entry in `world.missing` until the feature has reported the end of its initialisation. */
  get owedNotice(): string {
    return `no NotifyInitComplete from the feature ${this.id}`;
  }

  protected override wasDeleted() {
    const object = this.client.active;
    super.wasDeleted();
    this.world.guard(() => object?.OnDeleteInternal?.());
  }
}
