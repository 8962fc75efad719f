import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { engine, type Handle } from "#engine";
import { FeatureMessageObject, type MessageReceiver } from "#Features/FMMProtocols/FeatureMessageObject";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    featureMessageManager?: FeatureMessageManager;
  }
}

/**
 * The message bus between features, those of the client and those inside the engine. Each feature id has one receiver;
 * a message reaches it at once, and the sender learns whether it was dealt with. The ids and commands of the features
 * are in the tables beside this file.
 *
 * A sender names itself by its feature id or by the node with which it is registered.
 */
export class FeatureMessageManager extends CNode {
  subscribers = new Map<string, FeatureMessageObject>();

  /** The one bus. It outlives a reload of the code, with its receivers. */
  static Get(): FeatureMessageManager {
    return keptInstance("featureMessageManager", FeatureMessageManager, () => {
      const made = new FeatureMessageManager().SetName("FeatureMessageManager");
      CCasinoSceneManager.Get().AddChild(made);
      return made;
    });
  }

  static Subscribe(featureId: string, subscriber: unknown, receiveMessageCallback: MessageReceiver) {
    FeatureMessageManager.Get().Subscribe(featureId, subscriber, receiveMessageCallback);
  }

  static Unsubscribe(featureId: string, subscriber: unknown = null) {
    FeatureMessageManager.Get().Unsubscribe(featureId, subscriber);
  }

  static SendMessage(receiverId: string | string[], message: unknown, sender: unknown, shouldCheckAll = false) {
    const data = typeof message === "string" ? JSON.parse(message) : message;
    return FeatureMessageManager.Get().SendMessage(receiverId, data, sender, shouldCheckAll);
  }

  static SendMessageForAll(message: unknown, sender: unknown): boolean {
    return FeatureMessageManager.Get().SendMessageForAll(message, sender);
  }

  static IsSubscribed(featureId: string): boolean {
    return FeatureMessageManager.Get().IsSubscribed(featureId);
  }

  // Called by the engine

  static SubscribeCpp(featureId: string, subscriber?: unknown) {
    FeatureMessageManager.Get().Subscribe(featureId, subscriber, null, true);
  }

  static UnsubscribeCpp(featureId: string, subscriber?: unknown) {
    FeatureMessageManager.Get().Unsubscribe(featureId, subscriber);
  }

  /** The engine marks its objects in a message by their keys: "layer|AELayer" arrives as a wrapper under "layer". */
  static SendMessageWithJsDataInternal(
    receiverId: string | string[],
    data: Record<string, unknown>,
    sender: unknown,
    shouldCheckAll = false,
  ): boolean {
    wrapHandles(data);
    return FeatureMessageManager.Get().SendMessage(receiverId, data, sender, shouldCheckAll);
  }

  // Receivers

  /** Registers a receiver, unless another one has the id: that must be unsubscribed first, or its node deleted. */
  Subscribe(
    featureId: string,
    subscriber: unknown,
    receiveMessageCallback: MessageReceiver | null | undefined,
    isCpp = false,
  ) {
    if (this.IsSubscribed(featureId)) return this.complain("Subscribe", featureId, "already exist!");
    if (typeof receiveMessageCallback !== "function" && !isCpp)
      this.complain("Subscribe", featureId, "not provided callback!");
    this.subscribers.set(featureId, new FeatureMessageObject(subscriber, receiveMessageCallback, isCpp));
    if (isInstance(subscriber, CNode)) {
      subscriber.SetOnDeleteHandler(this, () => this.Unsubscribe(featureId, subscriber));
    }
  }

  /** Without a `subscriber`, removes whichever receiver has the id. */
  Unsubscribe(featureId: string, subscriber: unknown = null) {
    const receiver = this.subscribers.get(featureId);
    if (!receiver) return;
    if (subscriber !== null && subscriber !== receiver.node) {
      engine.LOG_ERROR(
        `FeatureMessageManager.Unsubscribe : Subscriber for featureId "${featureId}" doesn't match provided object!`,
      );
      return;
    }
    this.subscribers.delete(featureId);
    if (receiver.isCpp) engine.JsFeatureMessageManagerCppTryRemoveHandler(featureId);
  }

  IsSubscribed(featureId: string): boolean {
    return this.subscribers.has(featureId);
  }

  // Messages

  /**
   * Returns whether the receiver has dealt with the message. Of several receivers, all get it, and one has to return
   * true; with `shouldCheckAll`, it is enough that none returns false. If one of several throws, that counts as false.
   */
  SendMessage(receiverId: string | string[], message: unknown, sender: unknown, shouldCheckAll = false): boolean {
    if (!Array.isArray(receiverId)) return this.CallSubscriber(receiverId, message, sender) === true;
    const answers = receiverId.map((id) => {
      let answer: unknown = false;
      attempt(`FeatureMessageManager.SendMessage : "${id}" failed`, () => {
        answer = this.CallSubscriber(id, message, sender);
      });
      return answer;
    });
    return shouldCheckAll === true ? !answers.includes(false) : answers.includes(true);
  }

  /** Sends to everybody but the sender, even if a receiver throws. Returns whether any has dealt with the message. */
  SendMessageForAll(message: unknown, sender: unknown): boolean {
    const senderId = this.FindSenderId(sender);
    let isHandled = false;
    for (const [id, receiver] of [...this.subscribers]) {
      const hasLeft = this.subscribers.get(id) !== receiver;
      if (hasLeft || id === sender || isSame(receiver.node, sender)) continue;
      const deliver = () => this.deliver("SendMessageForAll", id, receiver, message, senderId);
      if (attempt(`FeatureMessageManager.SendMessageForAll : "${id}" failed`, deliver) === true) isHandled = true;
    }
    return isHandled;
  }

  /** Hands a message to one receiver, and returns what that has returned; false if nobody has the id. */
  CallSubscriber(subscriberId: string, message: unknown, sender: unknown): unknown {
    const senderId = this.FindSenderId(sender);
    const receiver = this.subscribers.get(subscriberId);
    return receiver ? this.deliver("CallSubscriber", subscriberId, receiver, message, senderId) : false;
  }

  /** The id by which receivers get to know the sender; empty for an object that isn't registered. */
  FindSenderId(sender: unknown): string {
    if (typeof sender === "string") return sender;
    const ids = [...this.subscribers].filter(([, { node }]) => isSame(node, sender)).map(([id]) => id);
    return ids.at(-1) ?? "";
  }

  private deliver(
    operation: string,
    id: string,
    { callback, isCpp }: FeatureMessageObject,
    message: unknown,
    senderId: string,
  ): unknown {
    if (typeof callback === "function") return callback(message, senderId);
    if (isCpp) {
      const text = typeof message === "string" ? message : JSON.stringify(message);
      return Boolean(engine.JsFeatureMessageManagerCppTryDispatch(id, text, senderId));
    }
    this.complain(operation, id, "not provided callback!");
    return false;
  }

  private complain(operation: string, featureId: string, complaint: string) {
    engine.LOG_ERROR(`FeatureMessageManager.${operation} : Subscriber with featureId "${featureId}" ${complaint}`);
  }
}

/** Two senders or nodes that are both absent count as the same. */
const isSame = (one: unknown, other: unknown) => (one ?? null) === (other ?? null);

const wrappers = new Map<string | undefined, new (proxy: CProxy) => CNode>(
  Object.entries({ AELayer, CAEPlayer, CNode, CSprite }),
);

function wrapHandles(data: Record<string, unknown>) {
  for (const key of Object.keys(data)) {
    const value = data[key];
    const [name = "", className] = key.split("|");
    const Wrapper = wrappers.get(className);
    if (Wrapper) {
      data[name] = value ? new Wrapper(new CProxy(value as Handle)) : null;
      delete data[key];
    } else if (className === undefined && typeof value === "object" && value !== null) {
      wrapHandles(value as Record<string, unknown>);
    }
  }
}

publish("FeatureMessageManager", FeatureMessageManager);
