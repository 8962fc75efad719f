import { CKivSubscriptionMessage, type SubscriptionRecord } from "#Common/KivSubscription/CKivSubscriptionMessage";
import { flyZyphors } from "#Common/KivSubscription/flyZyphors";
import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine, type Vector } from "#engine";

/** The subscription plan: whether the player has it, and how to buy it. */
export class CKivSubscriptionService {
  static IsAvailable(): boolean {
    return engine.JsKivSubscriptionService_IsAvailable();
  }

  static IsSubscribed(): boolean {
    return engine.JsKivSubscriptionService_IsSubscribed();
  }

  static IsTrial(): boolean {
    return engine.JsKivSubscriptionService_IsTrial();
  }

  static GetMessageSerialized(): SubscriptionRecord {
    return JSON.parse(engine.JsKivSubscriptionService_GetMessage());
  }

  static GetConfig(): any {
    return JSON.parse(engine.JsKivSubscriptionService_GetConfig());
  }

  static GetAssetKeys() {
    return engine.JsKivSubscriptionService_GetAssetKeys();
  }

  /** Calls back whenever the subscription changes. */
  static Subscribe(node: CNode, callback: (message: CKivSubscriptionMessage) => void) {
    engine.JsKivSubscriptionService_Subscribe(handleOf(node), (requestId) => {
      const message = new CKivSubscriptionMessage(CKivSubscriptionService.GetMessageSerialized());
      message.requestID = requestId;
      callback(message);
    });
  }

  static OnPurchase(node: CNode, callback: (...args: unknown[]) => void) {
    engine.JsKivSubscriptionService_OnPurchase(handleOf(node), callback);
  }

  /** The messages about the purchase have `requestId` as their `requestID`. */
  static StartPurchase(requester: CNode, requestId = "") {
    engine.JsKivSubscriptionService_StartPurchase(handleOf(requester), requestId);
  }

  static ClearRequestId() {
    engine.JsKivSubscriptionService_ClearRequestId();
  }

  static OnUpgragePurchaseDone() {
    engine.JsKivSubscriptionService_OnUpgragePurchaseDone();
  }

  /** Flies `value` tokens to the lobby's token widget; with `screenTop`, or without the widget, to a bar on top. */
  static ProcessShooting(
    fromPoint: Vector,
    screenTop = false,
    fromValue = 0,
    value = 0,
    duration = 2,
    callback: (() => void) | null = null,
  ) {
    flyZyphors(fromPoint, screenTop, fromValue, value, duration, callback);
  }
}
