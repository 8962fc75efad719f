/** The in-app messages of the marketing servers, which the engine keeps and shows when their trigger comes. */
export interface InAppOperations {
  /** Takes what a promotion says of its message, and answers the message; both as JSON text, empty for nothing. */
  JsInAppManager_GetInApp(text: string): string;
  JsInAppManager_GetInAppByTriggerId(triggerId: number): string;
  JsInAppManager_MarkTriggerAsViewed(triggerId: number): void;
  /** The deep link behind the number of a message's action. */
  JsInAppManager_GetActionName(actionType: number): string;
  JsInAppManager_AddDeeplinkToMap(id: number, name: string): void;
}
