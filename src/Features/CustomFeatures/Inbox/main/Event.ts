import { attempt } from "#CorvelFramework/Utils/attempt";

export type Listener<T> = (data: T) => void;

/**
 * An event inside the inbox. Its listeners belong to no node, unlike those of `JEvent`: the owner of the event drops
 * them with `Clean`. `T` is what listeners are called with.
 */
export class Event<T = void> {
  private listeners: Listener<T>[] = [];

  /** A listener that subscribes twice is called twice. */
  Subscribe(listener: Listener<T>) {
    this.listeners.push(listener);
  }

  Unsubscribe(listener: Listener<T>) {
    const index = this.listeners.indexOf(listener);
    if (index >= 0) this.listeners.splice(index, 1);
  }

  Clean() {
    this.listeners = [];
  }

  /** Calls all listeners, even if one of them fails. */
  Invoke(data: T) {
    for (const listener of [...this.listeners]) attempt("Inbox", () => listener(data));
  }
}
