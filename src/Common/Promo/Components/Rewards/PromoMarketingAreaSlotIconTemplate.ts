/*
 * Puts a reward's icon into a layer that the art already has: the icon becomes the source of that
 * layer, which is then made active and opaque. `init` keeps the layer, and `createIcon` needs both
 * it and the resolved data.
 */
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { engine } from "#engine";
import { RewardIcon } from "#Features/Common/MetaItem/RewardIcon";
import { SlotIconTemplate } from "#Features/Common/MetaItem/RewardItems/SlotIconTemplate";

/** Shows a reward in older promotion art, where its icon replaces the placeholder's picture. */
export class PromoMarketingAreaSlotIconTemplate extends SlotIconTemplate {
  resource: AELayer | null = null;

  override init(resource: AELayer, data: SkuAssetResolveData, name: string) {
    // Set before the base class runs, as `createIcon` returns null while there is no layer.
    this.resource = resource;
    super.init(resource, data, name);
  }

  override createIcon(_placeholder: AELayer): CSprite | null {
    const { resource, data, name } = this;
    // Without the template's file the layer keeps the picture of the art.
    if (!resource || !data || !new CFile(data.templatePath).IsExist()) return null;
    const icon = new RewardIcon(data.templatePath, data.skuId, data.amount, name ?? "");
    this.icon = icon;
    icon.addStates(data.iconText);
    resource.ChangeSource(icon, engine.ETtype.ET_Sprite);
    resource.SetAEUpdate(false);
    resource.SetActive(true).SetOpacity(1);
    this.createGameIcon();
    this.createSecondIcon();
    return icon;
  }
}
