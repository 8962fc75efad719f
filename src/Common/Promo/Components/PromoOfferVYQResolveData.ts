import { CVyq } from "#Common/CVyq";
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
