import { toNumber } from "#Features/Common/typedValues";
import { KezCoupon } from "#Features/CustomFeatures/Cashier/Pages/KezCoupon";
import { KezSku } from "#Features/CustomFeatures/Cashier/Pages/KezSku";
import type { PaymentPageOptionRecord } from "#servers/paymentPages";

/** What the player can buy at one price. Purchases are started with `json`. */
export class KezOption {
  readonly bundle: KezSku[] | undefined;
  readonly coupons: KezCoupon[] | undefined;

  constructor(readonly json: PaymentPageOptionRecord) {
    const { bundle, activatedStoreCoupons: coupons } = json;
    if (Array.isArray(bundle)) this.bundle = bundle.map((sku) => new KezSku(sku));
    if (Array.isArray(coupons)) this.coupons = coupons.map((coupon) => new KezCoupon(coupon));
  }

  get id() {
    return this.json.optionId;
  }

  /** The place of the option on its page, which stays the same when the page is loaded again. */
  get attributeId() {
    return this.json.pageAttributeId;
  }

  get cost() {
    return this.json.cost;
  }

  get oldCost(): number | undefined {
    return toNumber(this.json.oldCost) ?? undefined;
  }

  get currencyId() {
    return this.json.currencyId;
  }

  /** The reward that stands out. */
  get extraMetaSku(): KezSku | undefined {
    const skuId = this.json.additionalData?.extraMetaItem;
    return typeof skuId === "number" ? this.findSku(skuId) : undefined;
  }

  findSku(skuId: number): KezSku | undefined {
    return this.bundle?.find((sku) => sku.skuId === skuId);
  }

  /** Whether a store coupon has lowered the price. */
  isKivCashCouponActive(): boolean {
    return this.priceModifier?.type === "STORE_COUPON";
  }

  getKivCashCouponId(): number {
    return this.priceModifier ? this.priceModifier.couponId : 0;
  }

  private get priceModifier(): { type?: string; couponId: number } | null {
    const { priceModifier } = this.json;
    return typeof priceModifier === "object" ? priceModifier : null;
  }
}
