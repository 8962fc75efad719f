import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { RewardIcon } from "#Features/Common/MetaItem/RewardIcon";

/** Puts the composition of a reward's template into the placeholder. Returns null when there is none. */
export function createTemplateIcon(
  placeholder: AELayer,
  data: SkuAssetResolveData | null,
  name: string | null,
): RewardIcon | null {
  if (!data || !new CFile(data.templatePath).IsExist()) return null;
  const icon = new RewardIcon(data.templatePath, data.skuId, data.amount, name ?? "");
  icon.addStates(data.iconText);
  placeholder.AddChild(icon);
  return icon;
}
