import { InboxItemFacebookGiftActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Friends/InboxItemFacebookGiftActionButtonCapability";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

export class InboxItemFacebookRequestActionButtonCapability extends InboxItemFacebookGiftActionButtonCapability {
  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/butn_send.xae");
  }
}
