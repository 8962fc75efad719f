import type { EngineObject } from "./EngineObject";

interface Entry<Args extends unknown[]> {
  listener: EngineObject | null;
  callback: (...args: Args) => unknown;
  isDisposable: boolean;
}

/**
 * The handlers of one kind of notice. A handler isn't called any more once its listener or the owner of the list is
 * deleted. Objects make their lists with `handlers()`, so that `removeListener` finds them.
 */
export class HandlerList<Args extends unknown[] = []> {
  private entries: Entry<Args>[] = [];

  constructor(readonly owner: EngineObject) {}

  add(listener: EngineObject | null, callback: (...args: Args) => unknown, isDisposable = false) {
    this.entries = [...this.entries.filter(isHeard), { listener, callback, isDisposable }];
  }

  /** As `add`, but removes the earlier handlers of the listener. */
  set(listener: EngineObject, callback: (...args: Args) => unknown) {
    this.remove(listener);
    this.add(listener, callback);
  }

  remove(listener: EngineObject) {
    this.entries = this.entries.filter((entry) => entry.listener !== listener);
  }

  clear() {
    this.entries = [];
  }

  get size(): number {
    return this.entries.filter(isHeard).length;
  }

  get isEmpty(): boolean {
    return this.size === 0;
  }

  /** Calls the handlers that are there now, in their order, and returns their results. */
  run(...args: Args): unknown[] {
    const results: unknown[] = [];
    for (const entry of this.entries) {
      if (this.owner.isDeleted) break;
      if (!this.entries.includes(entry) || !isHeard(entry)) continue;
      if (entry.isDisposable) this.entries = this.entries.filter((other) => other !== entry);
      results.push(this.owner.world.guard(() => entry.callback(...args)));
    }
    return results;
  }
}

function isHeard(entry: { listener: EngineObject | null }) {
  return !entry.listener?.isDeleted;
}
