import type { CNode } from "#CorvelFramework/CNode";
import { attempt } from "#CorvelFramework/Utils/attempt";

/** Takes at most one argument; none when the event was raised without one. */
export type JEventCallback = (params?: any) => unknown;

/** One registration with an event. */
export class JEventNode {
  constructor(
    readonly node: CNode,
    readonly cb: JEventCallback,
    readonly disposable: boolean,
  ) {}
}

/**
 * An event that classes offer to the rest of the client, and that never passes through the engine. Every callback is
 * registered together with a node, and removed when that node is deleted.
 */
export class JEvent {
  callbacks: JEventNode[] = [];

  constructor(readonly parent: CNode) {}

  AddEventListener(node: CNode, cb: JEventCallback) {
    this.#add(node, cb, false);
  }

  AddDisposableEventListener(node: CNode, cb: JEventCallback) {
    this.#add(node, cb, true);
  }

  /** Calls all callbacks that are registered now, also those that an earlier one removes in this run. */
  RunEvent(params: any = null) {
    for (const listener of [...this.callbacks]) tell(this, listener, params);
  }

  RemoveAllListenersForNode(node: CNode) {
    this.callbacks = this.callbacks.filter((entry) => entry.node !== node);
  }

  RemoveAllListeners() {
    this.callbacks = [];
  }

  /** Leaves events out of records that are reported as JSON text. */
  toJSON(): undefined {}

  #add(node: CNode, cb: JEventCallback, disposable: boolean) {
    node.SetOnDeleteHandler(this.parent, () => this.RemoveAllListenersForNode(node));
    this.callbacks.push(new JEventNode(node, cb, disposable));
  }
}

/**
 * Raises an event for which modules of several teams listen: when a callback throws, the others are still called, and
 * the error log has a line.
 */
export function raiseForAll(event: JEvent | null | undefined, params: unknown = null) {
  for (const listener of [...(event?.callbacks ?? [])]) {
    attempt("A listener failed", () => tell(event!, listener, params));
  }
}

function tell(event: JEvent, { node, cb, disposable }: JEventNode, params: unknown) {
  if (params === null || params === undefined) cb();
  else cb(params);
  if (!disposable) return;
  const index = event.callbacks.findIndex((entry) => entry.node === node && entry.cb === cb);
  if (index >= 0) event.callbacks.splice(index, 1);
}
