import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { InboxIconBase } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxIconBase";

/** How many envelopes there are. */
export class InboxCounterIcon extends InboxIconBase {
  m_label: CBMFontLabel | null = null;

  override Init() {
    if (this.m_resources.FirstLayer("envelope")) this.m_label = this.m_resources.FirstFontLabel("total_counter");
    this.Update();
  }

  override Update() {
    this.m_label?.SetText(String(this.m_mainscreen.GetItemsCount()));
  }
}
