import { callClient } from "../callClient";
import type { World } from "../World";

/** Gets a message as text, and returns whether it has handled the message. */
type Receiver = (text: string, senderId: string) => boolean;

/** The features inside the engine that take part in the feature messages. */
export class FeatureReceivers {
  readonly receivers = new Map<string, Receiver>();

  constructor(private readonly world: World) {}

  register(featureId: string, receiver: Receiver) {
    this.receivers.set(featureId, receiver);
    callClient(this.world, "FeatureMessageManager", "SubscribeCpp", featureId);
  }

  /** Asks the client to remove the receiver, which it does by `JsFeatureMessageManagerCppTryRemoveHandler`. */
  unregister(featureId: string) {
    callClient(this.world, "FeatureMessageManager", "UnsubscribeCpp", featureId);
  }

  /** Sends a message of the engine. With `areHandlesMarked`, it may hold handles under keys such as "layer|AELayer". */
  send(receiver: string | string[], message: Record<string, unknown>, sender = "", areHandlesMarked = false): unknown {
    return areHandlesMarked
      ? callClient(this.world, "FeatureMessageManager", "SendMessageWithJsDataInternal", receiver, message, sender)
      : callClient(this.world, "FeatureMessageManager", "SendMessage", receiver, JSON.stringify(message), sender);
  }
}
