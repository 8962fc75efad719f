import { CFile } from "#CorvelFramework/File/CFile";
import { showInboxArt, showOwnPicture } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemEnvelopeLeftIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeLeftIconCapability";
import { ScaleSpriteToFitProportionally } from "#Features/CustomFeatures/Inbox/main/fitSprites";
import { GetEnvelopeImgLocalPath } from "#Features/CustomFeatures/Inbox/main/Provider/GetEnvelopeImgLocalPath";

/** The face of the friend, in a frame. */
export class InboxItemFacebookLeftIconCapability extends InboxItemEnvelopeLeftIconCapability {
  override Init(): boolean {
    const place = this.resource?.FirstLayer("ph_icon");
    if (!place) return false;
    const { envelope } = this;
    const picture = GetEnvelopeImgLocalPath(envelope.leftIcon, envelope);
    if (!picture || !new CFile(picture).IsExist()) return super.Init();
    const face = showInboxArt(place, "InboxItem/assets/icon_avatar.xae").FirstLayer("ph_avatar");
    return face !== null && showOwnPicture(face, envelope.leftIcon, envelope, ScaleSpriteToFitProportionally);
  }
}
