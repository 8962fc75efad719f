/** The in-app messages of the marketing servers, which the engine keeps and shows when their trigger comes. */
export interface InAppOperations {
  /** Returns the message that a promotion describes in `text`, both as JSON text; an empty text if there is none. */
  JsInAppManager_GetInApp(text: string): string;
  JsInAppManager_GetInAppByTriggerId(triggerId: number): string;
  JsInAppManager_MarkTriggerAsViewed(triggerId: number): void;
  /** Returns the deep link that belongs to the type of a message's action. */
  JsInAppManager_GetActionName(actionType: number): string;
  JsInAppManager_AddDeeplinkToMap(id: number, name: string): void;
}
