import type { Handle } from "./values";

/** The engine's own chat for VIP players. */
export interface VipChatOperations {
  JsVipChatManagerGet(): Handle | null;
  JsVipChatManager_IsEnabled(chat: Handle): boolean;
  JsVipChatManager_ShowPopup(chat: Handle): void;
  JsVipChatManager_GetUnreadMessedgesCount(chat: Handle): number;
  JsVipChatManager_SetOnChangeUnreadMessagesHandler(
    chat: Handle,
    listener: Handle,
    callback: (count: number) => void,
  ): void;
}
