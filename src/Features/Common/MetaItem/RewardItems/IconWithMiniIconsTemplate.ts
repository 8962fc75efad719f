import { CCommon } from "#Common/CGameCommon";
import { SkuAssetTarget } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import type { RewardIcon } from "#Features/Common/MetaItem/RewardIcon";
import type { IRewardIconTemplate } from "#Features/Common/MetaItem/RewardItem";
import { createTemplateIcon } from "#Features/Common/MetaItem/RewardItems/templateIcons";

/**
 * A reward that holds others: its icon, with up to three small icons of the rewards inside. Its art has the layer
 * "item_ph_center", and the player "ae_items_pile" with "item_ph_1" to "item_ph_3".
 */
export class IconWithMiniIconsTemplate implements IRewardIconTemplate {
  data: SkuAssetResolveData | null = null;
  icon: RewardIcon | null = null;
  name: string | null = null;
  /** The rewards inside, only the largest of each `alias`. */
  secondarySkus: SkuAssetResolveData[] | null = null;
  /** The last part of the path at which the reward's data has `secondarySkus`. */
  fieldName = "";

  get iconCenterPlaceholderName(): string {
    return "item_ph_center";
  }

  init(_resource: unknown, data: SkuAssetResolveData, name: string) {
    this.data = data;
    this.name = name;
    this.fillSecondarySkus();
  }

  createIcon(placeholder: AELayer): CSprite | null {
    this.icon = createTemplateIcon(placeholder, this.data, this.name);
    if (!this.icon) return null;
    this.createCenterIcon();
    this.createMiniIcons();
    return this.icon;
  }

  getDescription(): string {
    return "";
  }

  /** Resolves the first list in `skuData` that isn't empty, out of those that `getSecondarySkuFrom` names. */
  findSecondarySkus(): SkuAssetResolveData[] {
    const { skuData, params, resolution } = this.data!;
    const paths: unknown = params?.getSecondarySkuFrom;
    for (const path of Array.isArray(paths) ? paths : []) {
      const skus = CCommon.GetValueByPath(skuData, path);
      if (!Array.isArray(skus) || !skus.length) continue;
      this.fieldName = path.slice(path.lastIndexOf(",") + 1);
      return SkuHandler.getByArray(skus, resolution, SkuAssetTarget.Default, false);
    }
    return [];
  }

  fillSecondarySkus() {
    if (!this.data) return;
    const largest = new Map<string, SkuAssetResolveData>();
    for (const sku of this.findSecondarySkus()) {
      const known = largest.get(sku.alias);
      if (!known || sku.amount > known.amount) largest.set(sku.alias, sku);
    }
    this.secondarySkus = [...largest.values()];
  }

  createCenterIcon() {
    showPicture(this.icon?.FirstLayer(this.iconCenterPlaceholderName), this.data!.path);
  }

  createMiniIcons() {
    const pile = this.icon?.FirstAEPlayer("ae_items_pile");
    if (!this.secondarySkus || !pile) return;
    const shown = this.secondarySkus.slice(0, 3);
    pile.SetLoopPointByName(String(shown.length), true);
    for (const [index, { path }] of shown.entries()) showPicture(pile.FirstLayer(`item_ph_${index + 1}`), path);
  }
}
