import { CNode } from "#CorvelFramework/CNode";

/** Does nothing: it is there for games that still ask for news of jackpots. */
export class CJackpotNotificationSystem {
  static Create(): CNode {
    return new CNode();
  }

  static Start() {}

  static AddHandlerForGettingJackpot(_node: CNode, _handler: (...args: any[]) => void) {}
}
