import { CNode } from "#CorvelFramework/CNode";

/** Games may still ask for news of jackpots here; none come. */
export class CJackpotNotificationSystem {
  static Create(): CNode {
    return new CNode();
  }

  static Start() {}

  static AddHandlerForGettingJackpot(_node: CNode, _handler: (...args: any[]) => void) {}
}
