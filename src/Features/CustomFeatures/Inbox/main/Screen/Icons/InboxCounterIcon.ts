/*
 * Keeps a text label in step with the screen's item count: Init looks the label up once, and
 * Update writes the current count into it.
 */
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { InboxIconBase } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxIconBase";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";

/** Shows how many envelopes there are. */
export class InboxCounterIcon extends InboxIconBase {
  m_label: CBMFontLabel | null = null;

  get mainScreen(): InboxMainScreen {
    return this.m_mainscreen;
  }

  get resources(): CAEPlayer {
    return this.m_resources;
  }

  get label(): CBMFontLabel | null {
    return this.m_label;
  }

  override Init() {
    // Without an "envelope" layer the label stays null, even if the art has "total_counter", and
    // Update then writes nothing.
    if (this.m_resources.FirstLayer("envelope")) this.m_label = this.m_resources.FirstFontLabel("total_counter");
    this.Update();
  }

  override Update() {
    this.m_label?.SetText(String(this.m_mainscreen.GetItemsCount()));
  }
}
