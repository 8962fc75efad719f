import { showArt, showOwnPicture } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { ScaleSpriteToFitProportionally } from "#Features/CustomFeatures/Inbox/main/fitSprites";

/** The picture in the middle of a card: the envelope's own, else one for the kind of card. */
export class InboxItemEnvelopeMiddleIconCapability extends InboxItemCapability {
  override Init(): boolean {
    const place = this.resource?.FirstLayer("ph_reward");
    if (!place) return false;
    const { envelope } = this;
    if (!showOwnPicture(place, envelope.middleIcon, envelope, ScaleSpriteToFitProportionally)) {
      showArt(place, this.GetEmbeddedBackPath());
    }
    return true;
  }

  /** The whole path of the art. */
  GetEmbeddedBackPath(): string {
    return "";
  }
}
