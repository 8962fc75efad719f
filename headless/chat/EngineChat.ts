import { EnginePopup } from "../popups/EnginePopup";
import { PopupQueue } from "../popups/PopupQueue";
import { EngineNode } from "../scene/EngineNode";

/** The engine's own chat, from before there was a web page for it. */
export class EngineChat extends EngineNode {
  /** Whether this build of the engine has the chat at all. */
  isBuiltIn = true;
  isEnabled = false;
  unread = 0;
  readonly onUnread = this.handlers<[count: number]>();

  receive(unread: number) {
    this.unread = unread;
    this.onUnread.run(unread);
  }

  show() {
    const popup = new EnginePopup(this.world);
    popup.name = "EngineChat";
    this.world.get(PopupQueue).add(popup);
  }
}
