import { showArt, showOwnPicture } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { ScaleSpriteToFit } from "#Features/CustomFeatures/Inbox/main/fitSprites";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

/** The background of a card. All cards in a group have the same one, whatever their envelopes name. */
export class InboxItemEnvelopeBackgroundCapability extends InboxItemCapability {
  override Init(): boolean {
    if (this.item.group) return true;
    const place = this.resource?.FirstLayer("ph_bg");
    if (!place) return false;
    const { envelope } = this;
    if (!showOwnPicture(place, envelope.background, envelope, ScaleSpriteToFit)) {
      showArt(place, this.GetEmbeddedBackPath());
    }
    return true;
  }

  /** The whole path of the art for envelopes without a picture of their own. */
  GetEmbeddedBackPath(): string {
    return Inbox.ToAbsolutePath(`InboxItem/assets/${Inbox.IsPlatformVip() ? "bg_yorv_1" : "bg_default"}.xae`);
  }
}
