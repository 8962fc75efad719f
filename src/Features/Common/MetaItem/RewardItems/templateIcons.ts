import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { RewardIcon } from "#Features/Common/MetaItem/RewardIcon";

/** The composition of a reward's template in the placeholder; null when there is none to show. */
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
