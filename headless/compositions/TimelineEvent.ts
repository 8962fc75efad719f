import type { engineObject, Handle } from "#engine";
import type { HandlerList } from "../scene/HandlerList";
import type { Composition } from "./Composition";

/** A named instant on the timeline of a composition. */
export class TimelineEvent implements Handle {
  declare readonly [engineObject]: true;

  private handlers?: HandlerList;

  constructor(
    readonly composition: Composition,
    readonly name: string,
    readonly time: number,
    readonly data: unknown = null,
  ) {}

  /** Called each time the timeline passes the event. A copy of the composition begins with an empty list. */
  get onPass(): HandlerList {
    this.handlers ??= this.composition.eventHandlers();
    return this.handlers;
  }
}
