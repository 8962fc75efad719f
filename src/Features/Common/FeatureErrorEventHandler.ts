import type { CNode } from "#CorvelFramework/CNode";
import { JEvent, type JEventCallback } from "#CorvelFramework/JEvent";

/** The number of an error, and the event that reports the error. */
export class FeatureErrorEvent {
  constructor(
    readonly code: number,
    readonly event: JEvent,
  ) {}
}

/** The errors of one component of a feature: the component raises them by number, its owner listens to them. */
export class FeatureErrorEventHandler {
  m_errorEvents: FeatureErrorEvent[] = [];

  constructor(readonly m_parent: CNode) {}

  SetErrorHandler(errorCode: number, node: CNode, callback: JEventCallback) {
    const event = this.FindEvent(errorCode) ?? this.#addEvent(errorCode);
    event.AddEventListener(node, callback);
    // Called after the event's own delete handler, which takes the node off its list.
    node.SetOnDeleteHandler(this.m_parent, () => this.CheckRemoveEvent(event));
  }

  RemoveErrorHandler(errorCode: number, node: CNode) {
    const event = this.FindEvent(errorCode);
    event?.RemoveAllListenersForNode(node);
    if (event) this.CheckRemoveEvent(event);
  }

  RunErrorEvent(errorCode: number, message: unknown = null) {
    this.FindEvent(errorCode)?.RunEvent(message);
  }

  FindEvent(errorCode: number): JEvent | null {
    return this.m_errorEvents.find(({ code }) => code === errorCode)?.event ?? null;
  }

  CheckRemoveEvent(event: JEvent) {
    if (!event.callbacks.length) this.RemoveEvent(event);
  }

  RemoveEvent(event: JEvent) {
    this.m_errorEvents = this.m_errorEvents.filter((entry) => entry.event !== event);
  }

  #addEvent(errorCode: number): JEvent {
    const event = new JEvent(this.m_parent);
    this.m_errorEvents.push(new FeatureErrorEvent(errorCode, event));
    return event;
  }
}
