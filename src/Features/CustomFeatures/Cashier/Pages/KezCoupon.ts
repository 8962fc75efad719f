import { CCommon } from "#Common/CGameCommon";
import { KezManager } from "#KEZ/KezManager";
import type { CouponRecord } from "#servers/paymentPages";

/** A store coupon that the player has activated. It ends by the clock of the servers. */
export class KezCoupon {
  readonly timestamp: number;

  constructor(readonly json: CouponRecord) {
    this.timestamp = CCommon.Get().GetServerTime() + (json.ttl ?? 0);
  }

  get id() {
    return this.json.couponId;
  }

  get activationId() {
    return this.json.couponActivationId;
  }

  /** Whether options show what they were worth before the coupon, crossed out. */
  get showsOldValues(): boolean {
    return KezManager.IsCouponShowOldValues(this.id);
  }

  get secondsToEnd(): number {
    return Math.max(0, this.timestamp - CCommon.Get().GetServerTime());
  }
}
