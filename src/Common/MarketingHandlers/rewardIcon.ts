import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";

/** How large an icon is wanted, and whether with an outline; that is the usual one. */
export interface IconParams {
  /** In pixels, one of the sizes of `IconSize` beside the meta items. */
  size: number;
  isStroke?: boolean;
}

/** Where the art of rewards lies that belong to no feature. */
export const commonRewardFolder = () => FeaturesMMTools.Get().GetResourcePath("NoFeatureRewards");

/** The folder of one SKU. */
export const rewardFolder = (skuId: number) => `${commonRewardFolder()}/${skuId}`;

export function rewardIconPath(skuId: number, size: number, isStroke = true): string {
  return `${rewardFolder(skuId)}/item_${size}${isStroke ? "_stroke" : ""}.xae`;
}
