import { LocationId, type LocationNotice } from "#Common/LocationUpdater/LocationIds";
import { CNode } from "#CorvelFramework/CNode";
import type { JEvent } from "#CorvelFramework/JEvent";

/** A place where the player can be. It watches the events of that place and reports when he comes and goes. */
export class LocationBase extends CNode {
  onChangeEvent: JEvent | null = null;

  /** `id` is a member of `LocationId`. */
  constructor(readonly id: number = LocationId.Undefined) {
    super();
  }

  /** Starts to watch. All locations report on the same event. */
  init(event: JEvent) {
    this.onChangeEvent = event;
  }

  /** Whether the player is there now. */
  isActive(): boolean {
    return false;
  }

  /** Somebody outside says that the player came or went. */
  change(_action: number) {}

  notify(action: number) {
    this.onChangeEvent?.RunEvent({ id: this.id, action } satisfies LocationNotice);
  }
}
