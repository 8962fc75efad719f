import type { CouponPPTypeDelegate } from "#Common/SkuDelegates/CouponPPTypeDelegate";
import { DelegatesRegistryBase } from "#Common/SkuDelegates/DelegatesRegistryBase";
import { DynamicDelegatesRegistry } from "#Common/SkuDelegates/DynamicDelegatesRegistry";

/** Who takes care of coupons for a type of payment page, by the id of that type. */
export class CouponPPTypeDelegatesRegistry {
  static Get(): DelegatesRegistryBase<CouponPPTypeDelegate> {
    return DynamicDelegatesRegistry.Get("CouponPPTypeDelegatesRegistory", DelegatesRegistryBase<CouponPPTypeDelegate>);
  }
}
