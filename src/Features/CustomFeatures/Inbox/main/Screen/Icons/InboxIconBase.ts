import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";

/** Something in the header of the inbox. Art that lacks its place does without it. */
export class InboxIconBase {
  readonly m_resources: CAEPlayer;

  constructor(readonly m_mainscreen: InboxMainScreen) {
    this.m_resources = m_mainscreen.m_resource!;
  }

  Init() {}

  /** The list of the inbox has changed. */
  Update() {}
}
