import { CVyq } from "#Common/CVyq";
import { CURRENCY_ID_COINS } from "#Common/Purchases/CurrencyIds";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { IconSize, SkuAssetLoadingStatus, SkuAssetTarget } from "#Common/SkuHandler/SkuAssetConstants";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { PaymentPageOptionData } from "#KEZ/PaymentPageData";

/** The status points that a purchase earns, as one more of its rewards. Its pictures come with the client. */
export class PromoOfferVYQResolveData extends SkuAssetResolveData {
  constructor({ cost }: PaymentPageOptionData) {
    super(eKezBundleId.StaticReward4, { amount: CVyq.GetStatusPointsForPrice(cost) }, "");
    this.status = SkuAssetLoadingStatus.Loaded;
    this.parseTemplateIconText({ template: "+{amount}", target: SkuAssetTarget.Default });
    this.description = { tlpoDescription: "Status Pts." };
    this.resolutionPaths = {
      [IconSize.Small]: "Data/Graphics/SkuHandler/vyq_icon/small.webp",
      [IconSize.Middle]: "Data/Graphics/SkuHandler/vyq_icon/middle.webp",
    };
    this.resolution = IconSize.Small;
  }
}

/** Adds status points to the rewards of an option that is paid with real money, if the player collects them. */
export function appendVyqSkuItem(option: PaymentPageOptionData, items: SkuAssetResolveData[]) {
  if (CVyq.IsActivated() && option.currencyId === CURRENCY_ID_COINS) items.push(new PromoOfferVYQResolveData(option));
}
