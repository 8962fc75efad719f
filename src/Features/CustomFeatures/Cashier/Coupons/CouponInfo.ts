import { CCommon } from "#Common/CGameCommon";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CTimeLeftComponent } from "#Features/Common/CTimeLeftComponent";
import type { CouponsComponent } from "#Features/CustomFeatures/Cashier/Coupons/CouponsComponent";
import { FormatTimeForTlpo } from "#Features/CustomFeatures/Cashier/FormatTimeForTlpo";
import type { KezCoupon } from "#Features/CustomFeatures/Cashier/Pages/KezCoupon";

/** One coupon that the strip shows, with its countdown. */
export class CouponInfo {
  /** The label that currently shows the time left, if any does. */
  label: CBMFontLabel | null = null;
  benefitsAnimationWasShown = false;
  /** False only for the coupon that the player has just claimed, until it has flown in. */
  isAnimated = false;
  readonly timeLeftComponent = new CTimeLeftComponent();

  /** `breakpointName`: the loop point for the coupon's kind. `showBenefitsFunction` has options show its effect. */
  constructor(
    readonly parent: CouponsComponent,
    readonly coupon: KezCoupon,
    readonly breakpointName: string,
    readonly showBenefitsFunction: (sequence: CActionSequence) => void,
  ) {
    const { timeLeftComponent: countdown } = this;
    parent.AddChild(countdown);
    countdown.SetTime(CCommon.Get().GetServerTime() + coupon.secondsToEnd + 1);
    countdown.timeLeftHasUpdateEvent.AddEventListener(parent, () => this.updateTimer());
    countdown.Start();
  }

  setLabel(label: CBMFontLabel | null) {
    this.label = label;
    this.updateTimer();
  }

  updateTimer() {
    if (!this.label) return;
    const { secondsToEnd } = this.coupon;
    this.parent.checkTimerThreshold(secondsToEnd);
    this.label.SetText(FormatTimeForTlpo(secondsToEnd));
  }
}
