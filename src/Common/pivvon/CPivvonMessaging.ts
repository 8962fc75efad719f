import { CNode } from "#CorvelFramework/CNode";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** Messages that the servers push to the client, by name. */
export class CPivvonMessaging extends CNode {
  /** Null when the engine offers no messaging. */
  static Get(): CPivvonMessaging | null {
    return keptUntilDeleted("pivvonMessaging", CPivvonMessaging, () =>
      wrap(CPivvonMessaging, engine.JsPivvonMessaging_Get()),
    );
  }

  /** `handler` returns whether the message was meant for it. If it throws, the message counts as not meant for it. */
  ListenForEvent(event: string, listener: CNode, handler: (payload: any) => boolean) {
    engine.JsPivvonMessaging_ListenForEvent(this.engineHandle, event, handleOf(listener), (text) => {
      let payload: unknown;
      try {
        payload = JSON.parse(text);
      } catch {
        engine.LOG(`Error parsing in CPivvonMessaging.ListenForEvent: ${event}`);
        return false;
      }
      return attempt(`CPivvonMessaging.ListenForEvent: ${event}`, () => handler(payload)) ?? false;
    });
  }
}
