import type { SubscriptionOperations } from "#engine/subscription";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Subscription } from "./Subscription";

export function subscriptionOperations(world: World): SubscriptionOperations {
  const subscription = world.get(Subscription);

  return {
    JsKivSubscriptionService_IsAvailable: () => subscription.message.isAvailable,
    JsKivSubscriptionService_IsSubscribed: () => subscription.message.isSubscribed,
    JsKivSubscriptionService_IsTrial: () => subscription.message.isTrial,
    JsKivSubscriptionService_GetMessage: () => JSON.stringify(subscription.message),
    JsKivSubscriptionService_GetConfig: () => JSON.stringify(subscription.config),
    JsKivSubscriptionService_GetAssetKeys: () => [...subscription.assetKeys],
    JsKivSubscriptionService_Subscribe: (listener: EngineObject, callback) =>
      subscription.onChange.add(listener, callback),
    JsKivSubscriptionService_OnPurchase: (listener: EngineObject, callback) =>
      subscription.onPurchase.add(listener, callback),
    JsKivSubscriptionService_StartPurchase: (_requester, requestId) => subscription.purchase(requestId),
    JsKivSubscriptionService_ClearRequestId: () => {
      subscription.requestId = "";
    },
    JsKivSubscriptionService_OnUpgragePurchaseDone: () => subscription.change({ owningNewSubscriptionPlan: true }),
  };
}
