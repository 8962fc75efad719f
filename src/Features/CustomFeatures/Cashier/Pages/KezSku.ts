import { KezBenefit } from "#Features/CustomFeatures/Cashier/Pages/KezBenefit";
import type { MultiplierRecord, SkuRecord } from "#servers/paymentPages";

/** One item that the player gets with an option: coins, gems, cards. */
export class KezSku {
  readonly latestSkuState: SkuRecord["latestSkuState"] | undefined;
  readonly benefits: KezBenefit[] | undefined;

  constructor(readonly json: SkuRecord) {
    this.latestSkuState = json.latestSkuState;
    const benefits = json.skuMetadata?.appliedBenefits;
    if (Array.isArray(benefits)) this.benefits = benefits.map((benefit) => new KezBenefit(benefit));
  }

  /** One of `eKezBundleId`. */
  get skuId() {
    return this.latestSkuState?.skuId;
  }

  get skuData() {
    return this.latestSkuState?.data;
  }

  /** The amount without any bonus. */
  get baseAmount(): number | undefined {
    return this.skuData?.baseAmount;
  }

  /** The amount that the player gets in the end. */
  get amount(): number | undefined {
    return this.skuData?.amount;
  }

  get amountBeforeMultiplierContribution() {
    return this.latestSkuState?.amountBeforeMultiplierContribution;
  }

  get multiplierResponse(): MultiplierRecord[] {
    const list = this.latestSkuState?.multiplierResponse?.multiplierResponse;
    return Array.isArray(list) ? list : [];
  }

  /** The amount before a coupon raised it. */
  get amountBaseCoupon(): number | undefined {
    const amount = this.json.skuMetadata?.initialSkuState?.data?.amount;
    return typeof amount === "number" ? amount : this.amount;
  }

  /** The first benefit that a store coupon brings. */
  findCouponBenefit(): KezBenefit | undefined {
    return this.benefits?.find(({ type }) => type === "COUPON");
  }
}
