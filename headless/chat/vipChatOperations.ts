/*
 * Answers the client's chat calls: it first gets the `EngineChat`, then hands it back with each
 * further call.
 */
import type { VipChatOperations } from "#engine/vipChat";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { EngineChat } from "./EngineChat";

export function vipChatOperations(world: World): VipChatOperations {
  return {
    // Null stands for a build without the chat; one that is built in but disabled is still
    // returned.
    JsVipChatManagerGet: () => {
      const chat = world.get(EngineChat);
      return chat.isBuiltIn ? chat : null;
    },
    JsVipChatManager_IsEnabled: (chat: EngineChat) => chat.isEnabled,
    JsVipChatManager_ShowPopup: (chat: EngineChat) => chat.show(),
    JsVipChatManager_GetUnreadMessedgesCount: (chat: EngineChat) => chat.unread,
    JsVipChatManager_SetOnChangeUnreadMessagesHandler: (chat: EngineChat, listener: EngineObject, callback) =>
      chat.onUnread.add(listener, callback),
  };
}
