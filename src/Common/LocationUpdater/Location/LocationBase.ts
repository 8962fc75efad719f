import { LocationId, type LocationNotice } from "#Common/LocationUpdater/LocationIds";
import { CNode } from "#CorvelFramework/CNode";
import type { JEvent } from "#CorvelFramework/JEvent";

/** A place where the player can be. It watches the events of that place and reports when the player comes or leaves. */
export class LocationBase extends CNode {
  onChangeEvent: JEvent | null = null;

  /** `id` is a member of `LocationId`. */
  constructor(readonly id: number = LocationId.Undefined) {
    super();
  }

  /** Starts to watch the place. `event` is raised when the player comes or leaves; all locations share it. */
  init(event: JEvent) {
    this.onChangeEvent = event;
  }

  /** Whether the player is at this location now. */
  isActive(): boolean {
    return false;
  }

  /** `In` and `Out` of `Location` call this; only a `LocationSimple` takes notice. */
  change(_action: number) {}

  notify(action: number) {
    this.onChangeEvent?.RunEvent({ id: this.id, action } satisfies LocationNotice);
  }
}
