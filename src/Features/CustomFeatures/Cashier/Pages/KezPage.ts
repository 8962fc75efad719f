import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { KezCoupon } from "#Features/CustomFeatures/Cashier/Pages/KezCoupon";
import { KezOption } from "#Features/CustomFeatures/Cashier/Pages/KezOption";
import type { PaymentPageRecord } from "#servers/paymentPages";

/**
 * A payment page as the store reads it. It never changes: a page that is loaded again is a new object. Its options
 * stand in the order of their ids.
 */
export class KezPage {
  readonly options: KezOption[] | undefined;

  constructor(readonly json: PaymentPageRecord) {
    if (!Array.isArray(json.options)) return;
    this.options = json.options.map((option) => new KezOption(option)).sort((one, other) => one.id - other.id);
  }

  get pageId() {
    return this.json.pageId;
  }

  get pageTypeId() {
    return this.json.pageTypeId;
  }

  get isSaleActive(): boolean {
    return Boolean(this.json.additionalData?.saleIndicator);
  }

  findCoinCoupon(): KezCoupon | undefined {
    return this.findCouponOf(eKezBundleId.Coins);
  }

  findAlbumCoupon(): KezCoupon | undefined {
    return this.findCouponOf(eKezBundleId.Album8CardPack);
  }

  findGemCoupon(): KezCoupon | undefined {
    return this.findCouponOf(eKezBundleId.CurrencyGems);
  }

  /** The coupon that has lowered the prices. */
  findKivCashCoupon(): KezCoupon | undefined {
    const option = this.options?.find((candidate) => candidate.isKivCashCouponActive());
    return option?.coupons?.find(({ id, secondsToEnd }) => id === option.getKivCashCouponId() && secondsToEnd > 0);
  }

  /** The coupon that has lowered the prices, or else that for coins, or else that for packs of cards. */
  getCoupon(): KezCoupon | undefined {
    return this.findKivCashCoupon() ?? this.findCoinCoupon() ?? this.findAlbumCoupon();
  }

  /** Whether options show what they were worth before the coupon, crossed out. */
  showCouponOldValues(): boolean {
    return this.getCoupon()?.showsOldValues ?? false;
  }

  isCouponApplyed(): boolean {
    return Boolean(this.getCoupon());
  }

  /** The first multiplier of that name among the page's options. */
  getMultiplier(skuId: number, multiplierName: string): number | undefined {
    return this.options
      ?.flatMap((option) => option.findSku(skuId)?.multiplierResponse ?? [])
      .find((multiplier) => multiplier.multiplierName === multiplierName)?.multiplierValue;
  }

  /** Of the coupons that change the item, the one that lasts longest. */
  private findCouponOf(skuId: number): KezCoupon | undefined {
    let longest: KezCoupon | undefined;
    for (const option of this.options ?? []) {
      const benefit = option.findSku(skuId)?.findCouponBenefit();
      if (!benefit) continue;
      for (const coupon of option.coupons ?? []) {
        if (coupon.id === benefit.id && coupon.secondsToEnd > (longest?.secondsToEnd ?? 0)) longest = coupon;
      }
    }
    return longest;
  }
}
