import type { CouponPPTypeDelegate } from "#Common/SkuDelegates/CouponPPTypeDelegate";
import { DelegatesRegistryBase } from "#Common/SkuDelegates/DelegatesRegistryBase";
import { DynamicDelegatesRegistry } from "#Common/SkuDelegates/DynamicDelegatesRegistry";

/** The delegates for coupons that are good for one type of payment page, by the id of that type. */
export class CouponPPTypeDelegatesRegistry {
  static Get(): DelegatesRegistryBase<CouponPPTypeDelegate> {
    return DynamicDelegatesRegistry.Get("CouponPPTypeDelegatesRegistory", DelegatesRegistryBase<CouponPPTypeDelegate>);
  }
}
