import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** Keeps the coupon that applies to the next store purchase. */
export class CouponManager extends CNode {
  static Get(): CouponManager {
    return keptUntilDeleted(
      "couponManager",
      CouponManager,
      () => new CouponManager(new CProxy(engine.JsCouponManagerGet())),
    );
  }

  GetTransactionCoupon(): any {
    const text = engine.JsCouponManagerGetTransactionCoupon(this.engineHandle);
    return text ? JSON.parse(text) : undefined;
  }

  /** Without a value, clears the coupon. */
  SetTransactionCoupon(value?: unknown) {
    engine.JsCouponManagerSetTransactionCoupon(this.engineHandle, JSON.stringify(value ?? null));
  }

  /** Does nothing, as the inbox applies coupons: game modules still call it. */
  SendServerRequest(_handler?: CNode, _callback?: () => void) {}
}
