import type { BenefitRecord } from "#servers/paymentPages";

/** What the servers have changed about one item of an option. */
export class KezBenefit {
  constructor(readonly json: BenefitRecord) {}

  get type() {
    return this.json.type;
  }

  /** The id of the coupon that the benefit comes from. */
  get id() {
    return this.json.couponId;
  }

  get multiplier() {
    return this.json.multiplier;
  }

  /** The key under which the assets service has more about the benefit; empty if there is no more. */
  get additionalDataKey(): string {
    return this.json.clientPassThroughData?.additionalData || "";
  }

  /** The id of the pack with the art of the benefit; empty for none. */
  get additionalAssetData(): string {
    return this.json.clientPassThroughData?.assetData || "";
  }
}
