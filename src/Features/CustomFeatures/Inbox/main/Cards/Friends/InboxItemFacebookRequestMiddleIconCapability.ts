import { showInboxArt } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

/** The picture of a gift, on the card with a friend's request. */
export class InboxItemFacebookRequestMiddleIconCapability extends InboxItemCapability {
  override Init(): boolean {
    const name = "ph_reward";
    const place = this.resource?.FirstLayer(name);
    if (place) showInboxArt(place, "InboxItem/assets/reward_gift.xae");
    else {
      const details = { envelope: this.envelope.data, name };
      InboxTracking.SendError("FACEBOOK_REQUEST_MIDDLE_ICON_CANT_FIND_PLACEHOLDER", details);
    }
    return Boolean(place);
  }
}
