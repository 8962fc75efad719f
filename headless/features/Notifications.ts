import { EngineNode } from "../scene/EngineNode";

/** The notifications that the servers send to features while the application runs. */
export class Notifications extends EngineNode {
  /** Notifications that no listener has taken yet. */
  readonly unprocessed: { event: string; text: string }[] = [];
  readonly listenersFor = this.handlersBy<string, [text: string]>();

  /** Passes a notification to all listeners of its event, and keeps it if none of them takes it. */
  deliver(event: string, text: string) {
    if (!this.listenersFor(event).run(text).includes(true)) this.unprocessed.push({ event, text });
  }

  deliverAgain() {
    for (const { event, text } of this.unprocessed.splice(0)) this.deliver(event, text);
  }
}
