import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { RewardItem } from "#Features/Common/MetaItem/RewardItem";

/** The coins of an offer, beside them a badge when they are on sale. */
export class RewardsCoins extends RewardItem {
  private extraLabel = "";
  private salePercentage = 0;

  get name(): string {
    return `${this._name}_coins`;
  }

  /** `extraLabel` is the path of the badge's art. */
  InitWithExtra(resource: CAEPlayer, data: SkuAssetResolveData, name: string, extraLabel: string, salePercentage = 0) {
    this.extraLabel = extraLabel;
    this.salePercentage = salePercentage;
    this.init(resource, data, name);
  }

  override _createIcon() {}

  override _updateAmount() {
    this._checkNumLabel();
    this.CheckExtraLabel();
    this.Alignment();
  }

  override _checkNumLabel() {
    const label = this._resource!.FirstNumLabel("num_coins");
    label?.SetName(`num_${this.name}`);
    label?.SetPrefix("@").SetShowPoints(true).SetNum(this.amount);
  }

  CheckExtraLabel() {
    if (!this.extraLabel) return this._resource!.FirstLayer("coins")?.DeleteDboxItem(1);
    const place = this._resource!.FirstLayer("promo_badge_ph");
    const file = this.extraLabel.toLowerCase();
    if (!place || !/\.(png|xae)$/.test(file)) return;
    if (file.endsWith(".png")) place.ChangeSource(new CSprite(this.extraLabel), engine.ETtype.ET_Sprite);
    else {
      const badge = new CAEPlayer(this.extraLabel);
      place.ChangeSource(badge, engine.ETtype.ET_AEPlayer);
      this.CheckSalePercentage(badge);
    }
    place.SetName(`${this.name}_extra_image`);
  }

  CheckSalePercentage(badgePlayer: CAEPlayer) {
    if (this.salePercentage) badgePlayer.FirstFontLabel("extra_coins")?.SetText(`+${this.salePercentage}%`);
  }

  Alignment() {
    this._resource!.FirstLayer("coins")?.DboxAlignment();
  }
}
