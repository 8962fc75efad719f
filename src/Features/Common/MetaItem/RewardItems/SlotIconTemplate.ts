/*
 * Builds the icon of a reward from its template, then fills it with two pictures and a headline.
 * `init` just stores the data and the name, so it has to come before `createIcon`, which does the
 * work. The steps after `createTemplateIcon` share the `icon` that it returned and write into its
 * layers.
 */
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import { engine } from "#engine";
import type { RewardIcon } from "#Features/Common/MetaItem/RewardIcon";
import type { IRewardIconTemplate } from "#Features/Common/MetaItem/RewardItem";
import { createTemplateIcon } from "#Features/Common/MetaItem/RewardItems/templateIcons";
import { CGameIconLoad } from "#Lobby/CGameIconLoad";

/**
 * A reward in a slot game: the icon of the game with that of the reward, and a headline. Its art has the layers
 * "item_ph" for the game and "ph_sku" for the reward, and the label "header".
 */
export class SlotIconTemplate implements IRewardIconTemplate {
  data: SkuAssetResolveData | null = null;
  name: string | null = null;
  icon: RewardIcon | null = null;

  get iconSlotPlaceholderName(): string {
    return "item_ph";
  }

  init(_resource: unknown, data: SkuAssetResolveData, name: string) {
    this.data = data;
    this.name = name;
  }

  createIcon(placeholder: AELayer): CSprite | null {
    this.icon = createTemplateIcon(placeholder, this.data, this.name);
    // Null data also ends here, since `createTemplateIcon` returns null for it. The steps below
    // rely on that when they read `this.data!`.
    if (!this.icon) return null;
    this.createGameIcon();
    this.createSecondIcon();
    this.checkTopLabel();
    return this.icon;
  }

  getDescription(): string {
    return "";
  }

  createGameIcon() {
    const layer = this.icon?.FirstLayer(this.iconSlotPlaceholderName);
    layer?.ChangeSource(new CGameIconLoad(this.data?.skuData?.gameId), engine.ETtype.ET_Sprite);
  }

  createSecondIcon() {
    const { path } = this.data!;
    // Without the file, the layer "ph_sku" is left untouched.
    if (new CFile(path).IsExist()) showPicture(this.icon?.FirstLayer("ph_sku"), path);
  }

  checkTopLabel() {
    const { description } = this.data!;
    // A description without `topText` empties the label, while no description at all leaves it as
    // it is in the art.
    if (description) this.icon?.FirstFontLabel("header")?.SetText(description.topText || "");
  }
}
