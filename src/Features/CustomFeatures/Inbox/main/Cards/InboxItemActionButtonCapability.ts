import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/** The button that does what the card is there for. */
export class InboxItemActionButtonCapability extends InboxItemCapability {
  /** Raised with each press. */
  readonly OnAction = new Event();

  override Delete() {
    this.OnAction.Clean();
  }
}
