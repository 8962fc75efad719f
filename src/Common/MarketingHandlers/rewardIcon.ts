import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";

/** The folder with the art of rewards that belong to no feature. */
export const commonRewardFolder = () => FeaturesMMTools.Get().GetResourcePath("NoFeatureRewards");

/** The folder of one SKU. */
export const rewardFolder = (skuId: number) => `${commonRewardFolder()}/${skuId}`;

export function rewardIconPath(skuId: number, size: number, isStroke = true): string {
  return `${rewardFolder(skuId)}/item_${size}${isStroke ? "_stroke" : ""}.xae`;
}
