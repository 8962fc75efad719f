/*
 * Decides which classes show a reward of an offer. Data without a more special item gets a
 * `PromoOfferRewardItem` around the template that `getTemplate` returns for it, and rewards with
 * mini icons get the template that can also describe what is inside.
 */
import { PromoOfferIconWithMiniIconsTemplate } from "#Common/Promo/Components/Rewards/PromoOfferIconWithMiniIconsTemplate";
import { PromoOfferRewardItem } from "#Common/Promo/Components/Rewards/PromoOfferRewardItem";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { RewardCreator } from "#Features/Common/MetaItem/RewardCreator";
import type { IRewardIconTemplate, RewardItem } from "#Features/Common/MetaItem/RewardItem";

/** Makes the items that show the rewards of offers. */
export class PromoOfferRewardCreator extends RewardCreator {
  override _createDefault(data: SkuAssetResolveData): RewardItem {
    return new PromoOfferRewardItem(this.getTemplate(data));
  }

  override createIconWithMiniIconsTemplate(): IRewardIconTemplate {
    return new PromoOfferIconWithMiniIconsTemplate();
  }
}

/** The creator that all promotions share. */
export const PromoOfferRewardCreatorInstance = new PromoOfferRewardCreator();
