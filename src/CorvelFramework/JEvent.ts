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
 * A happening that classes expose to the rest of the client. It never passes through the engine. Every listener is
 * registered together with a node and goes with it.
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

  /** Calls everybody who listens now, also those whom an earlier callback of this run removes. */
  RunEvent(params: any = null) {
    for (const listener of [...this.callbacks]) tell(this, listener, params);
  }

  RemoveAllListenersForNode(node: CNode) {
    this.callbacks = this.callbacks.filter((entry) => entry.node !== node);
  }

  RemoveAllListeners() {
    this.callbacks = [];
  }

  /** Records are reported as JSON text, which has no place for the events that they expose. */
  toJSON(): undefined {}

  #add(node: CNode, cb: JEventCallback, disposable: boolean) {
    node.SetOnDeleteHandler(this.parent, () => this.RemoveAllListenersForNode(node));
    this.callbacks.push(new JEventNode(node, cb, disposable));
  }
}

/**
 * Raises an event for which modules of several teams listen: one that fails keeps it from none of the others, and the
 * log tells of it.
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
