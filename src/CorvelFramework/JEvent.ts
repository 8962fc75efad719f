import type { CNode } from "#CorvelFramework/CNode";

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
    this.add(node, cb, false);
  }

  AddDisposableEventListener(node: CNode, cb: JEventCallback) {
    this.add(node, cb, true);
  }

  /** Calls everybody who listens now, also those whom an earlier callback of this run removes. */
  RunEvent(params: any = null) {
    for (const { node, cb, disposable } of [...this.callbacks]) {
      if (params === null || params === undefined) cb();
      else cb(params);
      if (disposable) this.removeFirst(node, cb);
    }
  }

  RemoveAllListenersForNode(node: CNode) {
    this.callbacks = this.callbacks.filter((entry) => entry.node !== node);
  }

  RemoveAllListeners() {
    this.callbacks = [];
  }

  /** Records are reported as JSON text, which has no place for the events that they expose. */
  toJSON(): undefined {}

  private add(node: CNode, cb: JEventCallback, disposable: boolean) {
    node.SetOnDeleteHandler(this.parent, () => this.RemoveAllListenersForNode(node));
    this.callbacks.push(new JEventNode(node, cb, disposable));
  }

  private removeFirst(node: CNode, cb: JEventCallback) {
    const index = this.callbacks.findIndex((entry) => entry.node === node && entry.cb === cb);
    if (index >= 0) this.callbacks.splice(index, 1);
  }
}
