import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { IconSize } from "#Features/Common/MetaItem/MetaItemConstants";
import type { MetaItemData, MetaItemQuestion } from "#Features/Common/MetaItem/MetaItemData";
import { MetaItemParams } from "#Features/Common/MetaItem/MetaItemParams";

/** Lists of rewards for screens that show them as icons. */
export class MetaItemUtils {
  static getConcatAndAggregationRewards(
    rewardsData: readonly MetaItemData[],
    size: number,
    isStroke = true,
  ): MetaItemParams[] {
    return MetaItemUtils.aggregationRewards(rewardsData.flatMap((data) => data.getDataList(size, isStroke)));
  }

  /** Joins items of one SKU that look the same. The given items may be remembered elsewhere, so they don't change. */
  static aggregationRewards(rewards: readonly MetaItemParams[]): MetaItemParams[] {
    const merged = new Map<string, MetaItemParams>();
    for (const [index, reward] of rewards.entries()) {
      const { skuId, skuData, path, amount, additional } = reward;
      const key = `${skuId}_${additional?.forbidAggregation ? index : path}`;
      const first = merged.get(key);
      if (first) first.merge(reward);
      else merged.set(key, new MetaItemParams(skuId, skuData, path, amount, additional));
    }
    return [...merged.values()];
  }

  /** The composition that shows how to get a reward of one of the `AssetsType`; null when there is none. */
  static GetHowToGetItem(key: string, additionalParams: MetaItemQuestion | null = null): CAEPlayer | null {
    const question = additionalParams ?? { size: IconSize.Small, isStroke: true };
    const path = FeaturesMMTools.ProcessCustomItem(key, question).find(({ id }) => id === key)?.path;
    return path && new CFile(path).IsExist() ? new CAEPlayer(path) : null;
  }
}
