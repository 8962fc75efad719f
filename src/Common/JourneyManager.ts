import { AsyncMessage } from "#Common/AsyncMessage";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Brings the messages of the player's journey to features that subscribe. */
export class JourneyManager {
  /** `handler` gets every message from now on, as long as the owner lives. */
  static Subscribe(owner: CNode, handler: (message: AsyncMessage) => void) {
    engine.JsJourneyManager_Subscribe(handleOf(owner), (message, payload) => {
      handler(new AsyncMessage(new CProxy(message), JSON.parse(payload)));
    });
  }
}
