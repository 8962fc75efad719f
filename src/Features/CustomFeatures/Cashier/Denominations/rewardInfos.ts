import { SkuAssetMacros } from "#Common/SkuHandler/SkuAssetMacros";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { ExtraRewardConfig } from "#Features/CustomFeatures/Cashier/CashierConfig";
import type { RewardInfo } from "#Features/CustomFeatures/Cashier/Denominations/RewardInfo";

/** What an option shows of one of its items. */
export function infoOfAsset(asset: SkuAssetResolveData): RewardInfo {
  const { skuId, skuData, path, iconText, amount, params, description } = asset;
  const { firstLine, secondLine, additionalLine, extraLine, topText, topLayerHeader } = description;
  // The servers send these, and not always as texts.
  const { thirdLine, percentage }: Record<string, unknown> = description;
  const rarity = SkuAssetMacros.minGuaranteeCardRarity(skuData);
  return {
    skuAssetData: asset,
    skuId,
    ...(path.endsWith(".xae") ? { iconPath: path } : { spritePath: path }),
    firstLine,
    secondLine,
    additionalLine,
    extraLine,
    ...(typeof thirdLine === "string" && { thirdLine: thirdLine.replaceAll("*", "") }),
    topText,
    topLayerHeader,
    customFrontText: iconText,
    amountForAutomation: amount,
    highlight: Boolean(params.highlight),
    ...(rarity > 0 && { minGuaranteeRarity: rarity }),
    ...(Number(skuData?.gameId) > 0 && { gameId: Number(skuData!.gameId) }),
    ...(typeof percentage === "string" && percentage !== "" && { percentage, showPercentage: true }),
  };
}

/** What an option shows of a reward from the configuration; `iconPath` is the composition of its icon. */
export function infoOfExtraReward(config: ExtraRewardConfig, iconPath: string): RewardInfo {
  return {
    isExtraReward: true,
    iconPath,
    amount: config.iconText,
    firstLine: config.infoText,
    secondLine: config.infoTextLine2,
    additionalLine: config.infoTextLine3,
    thirdLine: config.infoTextLine4,
    extraRewardTooltip: config.tooltip,
    isExtraMeta: config.extra,
  };
}
