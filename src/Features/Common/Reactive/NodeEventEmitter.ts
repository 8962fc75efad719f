import type { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";

type Callback = (data?: any) => unknown;

/** One callback of a topic; a disposable one is called once. */
export class EventNode {
  constructor(
    readonly node: CNode,
    readonly cb: Callback,
    readonly disposable: boolean,
  ) {}
}

/** Callbacks by topic. Each of them is removed when the node that it was registered with is deleted. */
export class NodeEventEmitter {
  topics = new Map<unknown, EventNode[]>();

  constructor(readonly parentNode: CNode) {}

  on(topic: unknown, listenerNode: CNode | null | undefined, callback: Callback, once = false) {
    if (!listenerNode || typeof callback !== "function") return;
    this.topics.set(topic, [...(this.topics.get(topic) ?? []), new EventNode(listenerNode, callback, once)]);
    listenerNode.SetOnDeleteHandler(this.parentNode, () => {
      this.off(topic, callback);
      engine.LOG(`NodeEventEmitter: Listener node deleted, unsubscribed from topic "${String(topic)}".`);
    });
  }

  /** Calls all callbacks that are registered now, also those that an earlier one removes. */
  emit(topic: unknown, data?: unknown) {
    for (const { cb, disposable } of this.topics.get(topic) ?? []) {
      cb(data);
      if (disposable) this.off(topic, cb);
    }
  }

  /** Removes the callback as often as it was registered for the topic. */
  off(topic: unknown, callback: Callback) {
    const left = this.topics.get(topic)?.filter(({ cb }) => cb !== callback);
    if (left?.length) this.topics.set(topic, left);
    else this.topics.delete(topic);
  }

  clear() {
    this.topics.clear();
  }
}
