import { CNode } from "#CorvelFramework/CNode";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

let messaging: CPivvonMessaging | null = null;

/** Messages that the servers push to the client, by name. */
export class CPivvonMessaging extends CNode {
  /** Null when the engine offers no messaging. */
  static Get(): CPivvonMessaging | null {
    if (!messaging?.proxy) messaging = wrap(CPivvonMessaging, engine.JsPivvonMessaging_Get());
    return messaging;
  }

  /** The handler answers whether the message was meant for it. */
  ListenForEvent(event: string, listener: CNode, handler: (payload: any) => boolean) {
    engine.JsPivvonMessaging_ListenForEvent(this.engineHandle, event, listener.engineHandle, (text) => {
      let payload: unknown;
      try {
        payload = JSON.parse(text);
      } catch {
        engine.LOG(`Error parsing in CPivvonMessaging.ListenForEvent: ${event}`);
        return false;
      }
      return handler(payload);
    });
  }
}
