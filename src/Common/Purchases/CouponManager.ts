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

  /** Nothing clears the coupon. */
  SetTransactionCoupon(value?: unknown) {
    engine.JsCouponManagerSetTransactionCoupon(this.engineHandle, JSON.stringify(value ?? null));
  }

  /** Coupons are applied by the inbox; game modules still call this. */
  SendServerRequest(_handler?: CNode, _callback?: () => void) {}
}
