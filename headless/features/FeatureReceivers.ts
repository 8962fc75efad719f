import { callClient } from "../callClient";
import type { World } from "../World";

/** Gets a message as text and answers whether it has dealt with it. */
type Receiver = (text: string, senderId: string) => boolean;

/** The features inside the engine that take part in the feature messages. */
export class FeatureReceivers {
  readonly receivers = new Map<string, Receiver>();

  constructor(private readonly world: World) {}

  register(featureId: string, receiver: Receiver) {
    this.receivers.set(featureId, receiver);
    callClient(this.world, "FeatureMessageManager", "SubscribeCpp", featureId);
  }

  /** The layer has the receiver removed here. */
  unregister(featureId: string) {
    callClient(this.world, "FeatureMessageManager", "UnsubscribeCpp", featureId);
  }

  /** Messages of the engine travel as text, or as records that hold handles under marked keys. */
  send(receiver: string | string[], message: Record<string, unknown>, sender = "", areHandlesMarked = false): unknown {
    return areHandlesMarked
      ? callClient(this.world, "FeatureMessageManager", "SendMessageWithJsDataInternal", receiver, message, sender)
      : callClient(this.world, "FeatureMessageManager", "SendMessage", receiver, JSON.stringify(message), sender);
  }
}
