import { CFile } from "#CorvelFramework/File/CFile";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { IconSize } from "#Features/Common/MetaItem/MetaItemConstants";
import { MetaItemParams } from "#Features/Common/MetaItem/MetaItemParams";
import type { MarketingItem } from "#Features/Common/ProcessingMarketing";

/** What the marketing handlers are asked: how large an icon is wanted, and whether with an outline. */
export interface MetaItemQuestion {
  /** In pixels, one of the sizes of `IconSize`. */
  size: number;
  isStroke?: boolean;
}

/** Asks the marketing handlers how one SKU looks, and remembers what they return. */
export class MetaItemData {
  skuId: any;
  skuData: any;
  /** The first complete icons of each size. Later calls get them, whether they ask for an outline or not. */
  cached = new Map<number, MetaItemParams[]>();

  constructor(data: { skuId: any; skuData?: any; data?: any }, _defaultPath = "") {
    this.skuId = data.skuId;
    this.skuData = data.skuData ?? data.data;
  }

  getDataList(iconSize: number = IconSize.Small, isStroke = true): MetaItemParams[] {
    const known = this.cached.get(iconSize);
    if (known) return known;
    const items = this.getItems({ size: iconSize, isStroke }).map(
      ({ path, amount, additional }) => new MetaItemParams(this.skuId, this.skuData, path, amount, additional),
    );
    const isComplete = items.length > 0 && items.every(({ path }) => new CFile(path).IsExist());
    if (isComplete) this.cached.set(iconSize, items);
    return items;
  }

  getItems(params: MetaItemQuestion): MarketingItem[] {
    return FeaturesMMTools.ProcessFeatureBundle(this.skuId, this.skuData, params);
  }
}
