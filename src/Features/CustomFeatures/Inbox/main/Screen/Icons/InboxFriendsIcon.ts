/*
 * Wires the gift button of the inbox art to a click sound followed by CheckFacebook, which gets
 * the whole screen; art without the button gets no handler.
 */
import { playClickSound } from "#Common/Utils/playClickSound";
import { CheckFacebook } from "#Features/CustomFeatures/Inbox/main/Screen/CheckFacebook";
import { InboxIconBase } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxIconBase";

/** The button that leads to the gifts for friends. */
export class InboxFriendsIcon extends InboxIconBase {
  override Init() {
    this.m_resources.FirstButton("btn_send_gift")?.SetOnPressHandler(this.m_resources, () => {
      playClickSound();
      CheckFacebook(this.m_mainscreen);
    });
  }
}
