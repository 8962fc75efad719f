import { rewardFolder, rewardIconPath } from "#Common/MarketingHandlers/rewardIcon";
import { CFile } from "#CorvelFramework/File/CFile";
import type { MetaItemQuestion } from "#Features/Common/MetaItem/MetaItemData";
import { type CustomItem, type MarketingItem, ProcessingMarketing } from "#Features/Common/ProcessingMarketing";

/** The base of handlers that say how a kind of reward looks. Without a file for the icon, other handlers are asked. */
export abstract class RewardMarketingHandler extends ProcessingMarketing {
  protected abstract get skuId(): number;

  /** The key under which screens ask for the icon alone. */
  protected get customItem(): string | null {
    return null;
  }

  /** The amount, the text of the icon and whatever else screens read. */
  protected abstract describe(data: any): Omit<MarketingItem, "path">;

  get rootIconPath(): string {
    return rewardFolder(this.skuId);
  }

  getRewardIconPath(iconSize: number, isStroke = true): string {
    return rewardIconPath(this.skuId, iconSize, isStroke);
  }

  getSkuMetaitems(data: any, additionalParams: MetaItemQuestion): MarketingItem[] {
    const path = this.getRewardIconPath(additionalParams.size, additionalParams.isStroke);
    return new CFile(path).IsExist() ? [{ path, ...this.describe(data) }] : [];
  }

  override ProcessFeatureBundle(
    id: number,
    data: any,
    additionalParams: MetaItemQuestion | null = null,
  ): MarketingItem[] {
    return id === this.skuId && additionalParams ? this.getSkuMetaitems(data, additionalParams) : [];
  }

  override ProcessCustomItem(id: string, additionalParams: MetaItemQuestion | null = null): CustomItem[] {
    if (id !== this.customItem) return [];
    const { size, isStroke } = additionalParams!;
    return [{ id, path: this.getRewardIconPath(size, isStroke) }];
  }
}
