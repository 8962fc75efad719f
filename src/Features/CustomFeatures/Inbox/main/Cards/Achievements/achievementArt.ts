import { InboxItemEnvelopeLeftIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeLeftIconCapability";
import { InboxItemEnvelopeMiddleIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeMiddleIconCapability";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

// The looks of the cards for achievements.

export class InboxItemAchievementPushLeftIconCapability extends InboxItemEnvelopeLeftIconCapability {
  override GetEmbeddedIconPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/icon_notif.xae");
  }
}

export class InboxItemAchievementFbConnectMiddleIconCapability extends InboxItemEnvelopeMiddleIconCapability {
  override GetEmbeddedBackPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/reward_fb.xae");
  }
}

export class InboxItemAchievementRateUsMiddleIconCapability extends InboxItemEnvelopeMiddleIconCapability {
  override GetEmbeddedBackPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/reward_rate.xae");
  }
}

export class InboxItemAchievementLumbrixMiddleIconCapability extends InboxItemEnvelopeMiddleIconCapability {
  override GetEmbeddedBackPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/reward_lumbrix.xae");
  }
}
