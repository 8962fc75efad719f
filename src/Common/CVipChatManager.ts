import { VipChatManager } from "#Common/VipChat/VipChatManager";
import { CNode } from "#CorvelFramework/CNode";
import type { CProxy } from "#CorvelFramework/CProxy";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/**
 * The one face of the two chats for VIP players: the web page, and the engine's own. Every call asks anew which of them
 * answers. A handler stays with the chat that it was given to.
 */
export class CVipChatManager extends CNode {
  /** A facade that was made for the web page has no chat of the engine behind it. */
  private readonly hasEngineChat: boolean;

  constructor(engineChat: CProxy | null = null) {
    super(engineChat);
    this.hasEngineChat = engineChat !== null;
  }

  /** Null as long as there is neither chat. */
  static Get(): CVipChatManager | null {
    return keptUntilDeleted("vipChat", CVipChatManager, () =>
      CVipChatManager.IsV2Enabled() ? new CVipChatManager() : wrap(CVipChatManager, engine.JsVipChatManagerGet()),
    );
  }

  /** Whether the web page answers. */
  static IsV2Enabled(): boolean {
    return VipChatManager.IsEnabled();
  }

  IsEnabled(): boolean {
    return (
      CVipChatManager.IsV2Enabled() || (this.hasEngineChat && engine.JsVipChatManager_IsEnabled(this.engineHandle))
    );
  }

  /** 0 opens the chat's default view; the engine's chat has no other. */
  ShowPopup(popupId = 0) {
    if (CVipChatManager.IsV2Enabled()) VipChatManager.ShowPopup(popupId);
    else if (this.hasEngineChat) engine.JsVipChatManager_ShowPopup(this.engineHandle);
  }

  GetUnreadMessedgesCount(): number {
    if (CVipChatManager.IsV2Enabled()) return VipChatManager.Get().GetUnreadMessedgesCount();
    return this.hasEngineChat ? engine.JsVipChatManager_GetUnreadMessedgesCount(this.engineHandle) : 0;
  }

  SetOnChangeUnreadMessagesHandler(listener: CNode, callback: (count: number) => void) {
    if (CVipChatManager.IsV2Enabled()) VipChatManager.Get().SetOnChangeUnreadMessagesHandler(listener, callback);
    else if (this.hasEngineChat) {
      engine.JsVipChatManager_SetOnChangeUnreadMessagesHandler(this.engineHandle, handleOf(listener), callback);
    }
  }
}
