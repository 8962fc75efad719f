import type { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/** Takes the card out of the list: raise `OnRemove` with the card. */
export class InboxItemRemovingCapability extends InboxItemCapability {
  readonly OnRemove = new Event<InboxItemBase>();

  override Delete() {
    this.OnRemove.Clean();
  }
}
