/*
 * Turns the marketing handlers' descriptions of an item into the same records that the catalogue
 * yields, so callers need not care where an icon came from. `resolveBySkuId` comes here once no
 * catalogue entry has given a path. Each described item gets its amount and path first, then its
 * params, icon text and description. An empty result means that the handlers had nothing either,
 * which the caller logs.
 */
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuData } from "#Common/SkuHandler/SkuAssetMacros";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { IconSize as PixelSize } from "#Features/Common/MetaItem/MetaItemConstants";
import { MetaItemData } from "#Features/Common/MetaItem/MetaItemData";
import type { MetaItemParams } from "#Features/Common/MetaItem/MetaItemParams";

/** Lets the marketing handlers describe the items that the catalogue has nothing to show for. */
export class SkuAssetHandlerProxy {
  /**
   * A resolution that is not a key here gives undefined, which is passed on as the size.
   */
  _icons: Record<string, number> = {
    [IconSize.Tiny]: PixelSize.Tiny,
    [IconSize.Small]: PixelSize.Small,
    [IconSize.Middle]: PixelSize.Middle,
    [IconSize.Large]: PixelSize.Large,
    [IconSize.ExtraLarge]: PixelSize.VeryLarge,
  };

  checkMetaItemData(
    skuId: number | undefined,
    skuData: SkuData | null | undefined,
    resolution: string,
  ): SkuAssetResolveData[] {
    const items = new MetaItemData({ skuId, skuData }).getDataList(this._icons[resolution]);
    return items.map((item, index) => {
      // The index keeps the parts of one SKU apart: two items for SKU 501 become
      // `501_metaItemProxy_0` and `501_metaItemProxy_1`, so `aggregate`, which compares aliases,
      // doesn't merge them.
      const resolve = new SkuAssetResolveData(item.skuId, item.skuData, `${skuId}_metaItemProxy_${index}`);
      resolve.amount = item.amount;
      resolve.path = item.path;
      // Must precede the icon text step, which may set `forbidAggregation`: parsed later, the
      // handler's params could override it.
      this._checkParams(resolve, item);
      this._checkFrontText(resolve, item);
      this._checkDescriptionText(resolve, item);
      return resolve;
    });
  }

  _checkParams(resolve: SkuAssetResolveData, { additional }: MetaItemParams) {
    if (additional?.params) resolve.parseParams(additional.params);
  }

  _checkFrontText(resolve: SkuAssetResolveData, { additional }: MetaItemParams) {
    if (!additional?.text) {
      // An amount of 5 gives "x5"; NaN, meaning no countable amount, gives no text.
      resolve.iconText = Number.isNaN(resolve.amount) ? "" : `x${resolve.amount}`;
      // This text is fixed, not a template, so `aggregate` must keep the record separate.
      resolve.params.forbidAggregation = true;
      return;
    }
    // Replaced before the copy below, so that NaN doesn't reach `skuData.amount`.
    if (Number.isNaN(resolve.amount)) resolve.amount = 1;
    if (resolve.skuData) resolve.skuData.amount = resolve.amount;
    const template = this._checkAdditionalText(additional.text);
    const { textMulti } = additional;
    resolve.parseTemplateIconText(
      textMulti ? { template, templateMulti: this._checkAdditionalText(textMulti) } : { template },
    );
  }

  _checkDescriptionText(resolve: SkuAssetResolveData, { additional }: MetaItemParams) {
    if (additional?.description) resolve.parseDescription(additional.description);
  }

  /** Makes a template of a handler's text, which has square brackets in place of the braces. */
  _checkAdditionalText(text: string): string {
    return text.replace("[", "{").replace("]", "}");
  }
}

export const SkuHandlerProxy = new SkuAssetHandlerProxy();
