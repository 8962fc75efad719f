import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { engine } from "#engine";
import { RewardIcon } from "#Features/Common/MetaItem/RewardIcon";
import { RewardImageIcon } from "#Features/Common/MetaItem/RewardImageIcon";
import { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import { ScaleSpriteToFitProportionally } from "#Features/CustomFeatures/Inbox/main/fitSprites";

/** A reward whose icon takes the place of its placeholder. A picture is scaled to fit there. */
export class InboxRewardItem extends RewardItem {
  override _createXaeIcon(placeholder: AELayer) {
    const { path, skuId } = this._data!;
    const icon = new RewardIcon(path, skuId, this.amount, this._name);
    icon.addStates(path);
    placeholder.ChangeSource(icon, engine.ETtype.ET_AEPlayer);
    this._icon = icon;
  }

  override _createImageIcon(placeholder: AELayer) {
    const { path, skuId } = this._data!;
    const icon = new RewardImageIcon(path, skuId, this.amount, this._name);
    icon.addStates(path);
    ScaleSpriteToFitProportionally(icon, placeholder.GetSize());
    placeholder.ChangeSource(icon, engine.ETtype.ET_Sprite);
    this._icon = icon;
  }
}
