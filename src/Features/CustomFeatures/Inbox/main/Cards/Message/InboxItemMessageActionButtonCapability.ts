/*
 * Gives the card of a message its button art, and passes a press on to the discard capability of
 * the same card.
 */
import { InboxItemDiscardCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemDiscardCapability";
import { InboxItemEnvelopeActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeActionButtonCapability";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

/** Throws the message away once the player has read it. */
export class InboxItemMessageActionButtonCapability extends InboxItemEnvelopeActionButtonCapability {
  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/butn_got_it.xae");
  }

  /**
   * Replaces the inherited click altogether; a card without a discard capability ignores the
   * press.
   */
  override OnActionButtonClick() {
    this.item.getCapability(InboxItemDiscardCapability)?.Discard();
  }
}
