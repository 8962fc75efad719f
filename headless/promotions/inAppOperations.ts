import type { InAppOperations } from "#engine/inApp";
import type { World } from "../World";
import { InAppMessages } from "./InAppMessages";

export function inAppOperations(world: World): InAppOperations {
  const inApps = world.get(InAppMessages);

  return {
    // Returns the text itself: in this engine, promotions hold the whole message.
    JsInAppManager_GetInApp: (text) => (JSON.parse(text) ? text : ""),
    JsInAppManager_GetInAppByTriggerId: (triggerId) => {
      const message = inApps.messages.get(triggerId);
      return message ? JSON.stringify(message.inApp) : "";
    },
    JsInAppManager_MarkTriggerAsViewed: (triggerId) => inApps.viewed.add(triggerId),
    JsInAppManager_GetActionName: (actionType) => inApps.deepLinks.get(actionType) ?? "",
    JsInAppManager_AddDeeplinkToMap: (id, name) => inApps.deepLinks.set(id, name),
  };
}
