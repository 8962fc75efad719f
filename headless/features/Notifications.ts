import { EngineNode } from "../scene/EngineNode";

/** The notifications that the servers send to features while the application runs. */
export class Notifications extends EngineNode {
  /** What nobody has taken yet. */
  readonly unprocessed: { event: string; text: string }[] = [];
  readonly listenersFor = this.handlersBy<string, [text: string]>();

  /** Every listener of the event gets the notification; it is kept when none of them takes it. */
  deliver(event: string, text: string) {
    if (!this.listenersFor(event).run(text).includes(true)) this.unprocessed.push({ event, text });
  }

  deliverAgain() {
    for (const { event, text } of this.unprocessed.splice(0)) this.deliver(event, text);
  }
}
