/*
 * Puts a picture into the layer `ph_bg` while the card is set up. A picture in the offer's own art
 * folder wins over the default art, which is used only if its file exists. Without the layer the
 * setup fails; without any picture the lack is only reported and the card goes on.
 */
import { CommonUtils } from "#Common/Utils/CommonUtils";
import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { showArt, showSprite } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemOfferCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferCapability";
import { ScaleSpriteToFit } from "#Features/CustomFeatures/Inbox/main/fitSprites";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

/** The background of an offer: the picture that comes with the offer, else the regular one. */
export class InboxItemOfferBackgroundCapability extends InboxItemOfferCapability {
  override Init(): boolean {
    const name = "ph_bg";
    const place = this.resource?.FirstLayer(name);
    if (!place) {
      this.report("OFFER_BACKGROUND_CAND_FIND_PLACEHOLDER", { name });
      return false;
    }
    const own = this.ownPicture;
    const path = Inbox.ToAbsolutePath("InboxItem/bg_default.xae");
    if (own) {
      showSprite(place, new CSprite(own), ScaleSpriteToFit);
      place.SetName("background_offer_custom");
    } else if (new CFile(path).IsExist()) {
      showArt(place, path);
      place.SetName("background_offer");
    } else this.report("OFFER_BACKGROUND_CAND_FIND_DEFAULT_BACK_XAE", { path });
    return true;
  }

  /**
   * Looks for a file named `bg` with whichever extension is found: the folder `art/a` and the
   * extension `.png` give `art/a/bg.png`. Null if the offer has no art or no such file turns up.
   */
  private get ownPicture(): string | null {
    const { asset } = this.envelope.data;
    if (!asset) return null;
    const path = `${asset.path}/bg`;
    const extension = CommonUtils.getExtension(path);
    return extension ? path + extension : null;
  }
}
