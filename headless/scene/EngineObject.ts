import type { engineObject, Handle } from "#engine";
import type { World } from "../World";
import { HandlerList } from "./HandlerList";

/** What every handle of the headless engine is: an object that can be deleted, and that calls its handlers then. */
export abstract class EngineObject implements Handle {
  declare readonly [engineObject]: true;

  name = "";
  isDeleted = false;
  /** True from the start of the deletion: `alive` returns null for the object from then on. */
  isDying = false;

  private readonly lists: HandlerList<never[]>[] = [];
  /** The lists of `handlersBy`, where `remember` finds them. */
  private readonly listsByKey: object[] = [];
  /** The handlers of the deletion. `removeListener` leaves them alone: the client's `JEvent` cleans up in them. */
  readonly onDelete = new HandlerList(this);

  constructor(readonly world: World) {}

  /** A new list of handlers that belongs to this object. */
  protected handlers<Args extends unknown[] = []>(): HandlerList<Args> {
    const list = new HandlerList<Args>(this);
    this.lists.push(list as unknown as HandlerList<never[]>);
    return list;
  }

  /** As `handlers`: a list for each key, made when it is first asked for. */
  protected handlersBy<Key, Args extends unknown[] = []>(): (key: Key) => HandlerList<Args> {
    const lists = new Map<Key, HandlerList<Args>>();
    this.listsByKey.push(lists);
    return (key) => {
      const list = lists.get(key) ?? this.handlers<Args>();
      lists.set(key, list);
      return list;
    };
  }

  /** Removes a listener's handlers of every kind but that of the deletion. */
  removeListener(listener: EngineObject) {
    for (const list of this.lists) list.remove(listener);
  }

  get handlerCount(): number {
    return [this.onDelete, ...this.lists].reduce((count, list) => count + list.size, 0);
  }

  delete() {
    if (this.isDying) return;
    this.isDying = true;
    this.onDelete.run();
    this.isDeleted = true;
    this.wasDeleted();
  }

  /** The rest of the deletion, after the handlers of `onDelete`. */
  protected abstract wasDeleted(): void;
}

/** The object, or null from the start of its deletion. */
export function alive<T extends EngineObject>(object: T | null): T | null {
  return object?.isDying ? null : object;
}
