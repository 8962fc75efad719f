/*
 * Fits the icon of a reward to its placeholder and writes the reward's text into the amount label.
 */
import { IconSizeDimension } from "#Common/SkuHandler/SkuAssetConstants";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { RewardItem } from "#Features/Common/MetaItem/RewardItem";

/** One reward in the tooltip of an offer that has more rewards than places for them. */
export class PromoTooltipRewardItem extends RewardItem {
  override _createIcon() {
    const [width, height] = this.resource?.FirstLayer(this.iconPlaceholderName)?.GetSize() ?? [0, 0];
    // A placeholder that is missing or has no size leaves the icon at scale 1; one of 64 by 64
    // gives 0.5.
    const side = width > 0 && height > 0 ? Math.min(width, height) : IconSizeDimension.Small;
    const scale = side / IconSizeDimension.Small;
    super._createIcon();
    this._icon?.SetScale([scale, scale]);
  }

  override _checkFontLabel() {
    const layer = this.resource?.FirstLayer(this.amountName);
    const label = layer && AELayerSource.GetBMFontLabel(layer);
    if (!label) return;
    // The art may keep this label hidden until there is a text.
    layer.SetAEUpdateAndActive(true);
    label.SetText(this.iconText);
  }

  override _checkNumLabel() {}
}
