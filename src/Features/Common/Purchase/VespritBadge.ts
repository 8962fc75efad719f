import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { BuyTrigger } from "#Common/CGameCommon";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { type BoughtOption, recordsOf } from "#Common/Purchases/rewardRecords";
import { engine } from "#engine";
import { PurchaseBadge } from "#Features/Common/Purchase/PurchaseBadge";

/** The record that the subscription feature shares with others. */
interface Subscription {
  isMMActive?: boolean;
  isSubscribed?: boolean;
  /** The extra coins in per cent, by the `BuyTrigger` of the purchase. */
  triggers?: Record<string, number>;
}

/** The coins that subscribers find in their inbox on top of those that they buy. */
export class VespritBadge extends PurchaseBadge {
  static isActive({ bundle }: BoughtOption): boolean {
    const subscription = readSubscription();
    const hasCoins = recordsOf(bundle).some(({ skuId }) => skuId === eKezBundleId.Coins);
    return hasCoins && subscription?.isMMActive === true && subscription.isSubscribed === true;
  }

  override get path() {
    return `${this.folder}/bonus_vesprit.xae`;
  }

  override get labelName() {
    return "vesprit";
  }

  override getText() {
    const percentage = readSubscription()?.triggers?.[BuyTrigger.default];
    return percentage ? `+${percentage}% Coins\nin Your Inbox` : null;
  }
}

function readSubscription(): Subscription | null {
  return CFeatureSharedStorage.GetInstance().GetData(engine.eSharedStorageFeatureType.eFT_Subscription);
}
