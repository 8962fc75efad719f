import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";

/** Takes care of coupons that are good for one type of payment page. `data` describes the coupon. */
export class CouponPPTypeDelegate extends CNode {
  /** Called when the coupon was applied and the inbox has closed. If the promise is rejected, the coin shop opens. */
  couponApplied(_data: any): JPromise {
    return JPromise.resolve(this);
  }

  /** Whether the inbox hides the coupon. */
  CheckHidden(_data: any): boolean {
    return true;
  }
}
