import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";

/** A part of the header of the inbox. It is left out if the art has no place for it. */
export class InboxIconBase {
  readonly m_resources: CAEPlayer;

  constructor(readonly m_mainscreen: InboxMainScreen) {
    this.m_resources = m_mainscreen.m_resource!;
  }

  Init() {}

  /** Called when the list of the inbox has changed. */
  Update() {}
}
