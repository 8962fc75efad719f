import type { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/** Watches the time that is left for the card. */
export class InboxItemTimerCapability extends InboxItemCapability {
  /** Raised once, with the card, when the time is over and nothing holds the envelope. */
  readonly OnExpired = new Event<InboxItemBase>();

  override Delete() {
    this.OnExpired.Clean();
  }
}
