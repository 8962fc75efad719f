import { InboxItemEnvelopeBackgroundCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeBackgroundCapability";
import { InboxItemEnvelopeLeftIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeLeftIconCapability";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

export class InboxItemSneakPeekLeftIconCapability extends InboxItemEnvelopeLeftIconCapability {
  override GetEmbeddedIconPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/icon_sp.xae");
  }
}

export class InboxItemSneakPeekBackgroundCapability extends InboxItemEnvelopeBackgroundCapability {
  override GetEmbeddedBackPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/bg_sneak_peak.xae");
  }
}
