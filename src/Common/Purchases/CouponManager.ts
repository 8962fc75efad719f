import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

let manager: CouponManager | undefined;

/** Keeps the coupon that applies to the next store purchase. */
export class CouponManager extends CNode {
  static Get(): CouponManager {
    manager ??= new CouponManager(new CProxy(engine.JsCouponManagerGet()));
    return manager;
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
