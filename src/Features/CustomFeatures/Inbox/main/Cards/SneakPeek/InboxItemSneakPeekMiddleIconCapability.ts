import { CCommon } from "#Common/CGameCommon";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import {
  showArt,
  showInboxArt,
  showOwnPicture,
  showSprite,
} from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { ScaleSpriteToFitProportionally } from "#Features/CustomFeatures/Inbox/main/fitSprites";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";
import { CGameIconLoad } from "#Lobby/CGameIconLoad";

/** Shows a picture of the previewed game, in the art of an envelope. */
export class InboxItemSneakPeekMiddleIconCapability extends InboxItemCapability {
  override Init(): boolean {
    const place = this.resource?.FirstLayer("ph_reward");
    if (!place) return false;
    const frame = showInboxArt(place, "InboxItem/reward_envelope.xae");
    const [preview] = SkuHandler.get(eKezBundleId.SneakPeek, {}, IconSize.Small);
    if (!preview) {
      InboxTracking.SendError("SKU_DATA_FOR_SNEAK_PEEK_SKU_IS_ABSEND", "");
      return true;
    }
    const group = frame.FirstLayer("meta");
    group?.CreateSource();
    const icon = group?.FirstLayer("ph_meta_128");
    if (icon) this.showGame(icon, preview.templatePath);
    return true;
  }

  private showGame(place: AELayer, template: string) {
    const { envelope } = this;
    if (showOwnPicture(place, envelope.middleIcon, envelope, ScaleSpriteToFitProportionally) || !template) return;
    const picture = showArt(place, template).FirstLayer("item_ph");
    if (picture) showSprite(picture, new CGameIconLoad(CCommon.GetValueByPath(envelope.data, "body,gameId")));
  }
}
