import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";

/** Takes care of coupons that are good for one type of payment page. `data` describes the coupon. */
export class CouponPPTypeDelegate extends CNode {
  /** The coupon was applied and the inbox has closed. Without a screen to show, reject: the coin shop opens. */
  couponApplied(_data: any): JPromise {
    return JPromise.resolve(this);
  }

  /** Whether the inbox is not to show the coupon. */
  CheckHidden(_data: any): boolean {
    return true;
  }
}
