import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { InboxPopup } from "#Features/CustomFeatures/Inbox/main/Screen/InboxPopup";

/** Something in the header of the inbox. Art that lacks its place does without it. */
export class InboxIconBase {
  readonly m_resources: CAEPlayer;

  constructor(readonly m_mainscreen: InboxPopup) {
    this.m_resources = m_mainscreen.m_resource!;
  }

  Init() {}

  /** The list of the inbox has changed. */
  Update() {}
}
