import type { Handle } from "./values";

/** The subscription plan, whose benefits are paid in a currency of its own. */
export interface SubscriptionOperations {
  JsKivSubscriptionService_IsAvailable(): boolean;
  JsKivSubscriptionService_IsSubscribed(): boolean;
  JsKivSubscriptionService_IsTrial(): boolean;
  /** The player's subscription as JSON text. */
  JsKivSubscriptionService_GetMessage(): string;
  JsKivSubscriptionService_GetConfig(): string;
  JsKivSubscriptionService_GetAssetKeys(): string[];
  /** Calls back whenever the subscription changes, with the `requestId` of the latest purchase; "" for none. */
  JsKivSubscriptionService_Subscribe(listener: Handle, callback: (requestId: string) => void): void;
  JsKivSubscriptionService_OnPurchase(listener: Handle, callback: (...args: unknown[]) => void): void;
  JsKivSubscriptionService_StartPurchase(requester: Handle, requestId: string): void;
  JsKivSubscriptionService_ClearRequestId(): void;
  JsKivSubscriptionService_OnUpgragePurchaseDone(): void;
}
