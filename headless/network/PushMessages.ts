import { EngineNode } from "../scene/EngineNode";
import { alive, type EngineObject } from "../scene/EngineObject";
import type { World } from "../World";

const unheard = (event: string) => `no listener for the message "${event}"`;

/** Messages that the servers push. One that comes before anybody listens for it waits for the first listener. */
export class PushMessages {
  /** Whether the engine has a messaging service at all. */
  isOffered = true;
  private service: EngineNode | null = null;
  private early: { event: string; payload: string }[] = [];

  constructor(private readonly world: World) {}

  /** The messaging service, made anew once it was deleted; null if the engine has none. */
  get node(): EngineNode | null {
    if (!this.isOffered) return null;
    if (!this.service || this.service.isDeleted) this.service = new EngineNode(this.world);
    return alive(this.service);
  }

  listen(event: string, listener: EngineObject, callback: (payload: string) => boolean) {
    this.node?.event(event).add(listener, (payload) => callback(String(payload)));
    if (this.early.some((message) => message.event === event)) this.world.later(() => this.sendEarly(event));
  }

  /** Delivers a message to its handlers, and returns what they have returned. */
  push(event: string, payload: unknown): unknown[] {
    return this.pushText(event, JSON.stringify(payload));
  }

  pushText(event: string, payload: string): unknown[] {
    const listeners = this.node?.event(event);
    if (listeners && !listeners.isEmpty) return listeners.run(payload);
    this.early.push({ event, payload });
    this.world.missing.add(unheard(event));
    return [];
  }

  private sendEarly(event: string) {
    const due = this.early.filter((message) => message.event === event);
    this.early = this.early.filter((message) => message.event !== event);
    this.world.missing.delete(unheard(event));
    for (const { payload } of due) this.pushText(event, payload);
  }
}
