import { VipChatManager } from "#Common/VipChat/VipChatManager";
import { CNode } from "#CorvelFramework/CNode";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/**
 * Stands for both chats for VIP players: the web page, and the engine's own. Every call finds out anew which of them is
 * in use. A handler stays with the chat that it was given to.
 */
export class CVipChatManager extends CNode {
  /** Null as long as there is neither chat. */
  static Get(): CVipChatManager | null {
    return keptUntilDeleted("vipChat", CVipChatManager, () =>
      CVipChatManager.IsV2Enabled() ? new CVipChatManager() : wrap(CVipChatManager, engine.JsVipChatManagerGet()),
    );
  }

  /** Whether the chat on the web page is in use. */
  static IsV2Enabled(): boolean {
    return VipChatManager.IsEnabled();
  }

  IsEnabled(): boolean {
    if (CVipChatManager.IsV2Enabled()) return true;
    const chat = engine.JsVipChatManagerGet();
    return chat ? engine.JsVipChatManager_IsEnabled(chat) : false;
  }

  /** 0 opens the chat's default view; the engine's chat has no other. */
  ShowPopup(popupId = 0) {
    const chat = engine.JsVipChatManagerGet();
    if (CVipChatManager.IsV2Enabled()) VipChatManager.ShowPopup(popupId);
    else if (chat) engine.JsVipChatManager_ShowPopup(chat);
  }

  GetUnreadMessedgesCount(): number {
    if (CVipChatManager.IsV2Enabled()) return VipChatManager.Get().GetUnreadMessedgesCount();
    const chat = engine.JsVipChatManagerGet();
    return chat ? engine.JsVipChatManager_GetUnreadMessedgesCount(chat) : 0;
  }

  SetOnChangeUnreadMessagesHandler(listener: CNode, callback: (count: number) => void) {
    const chat = engine.JsVipChatManagerGet();
    if (CVipChatManager.IsV2Enabled()) VipChatManager.Get().SetOnChangeUnreadMessagesHandler(listener, callback);
    else if (chat) engine.JsVipChatManager_SetOnChangeUnreadMessagesHandler(chat, handleOf(listener), callback);
  }
}
