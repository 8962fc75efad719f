import { CCommon } from "#Common/CGameCommon";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CTimeLeftComponent } from "#Features/Common/CTimeLeftComponent";
import type { CouponsComponent } from "#Features/CustomFeatures/Cashier/Coupons/CouponsComponent";
import { FormatTimeForTlpo } from "#Features/CustomFeatures/Cashier/FormatTimeForTlpo";
import type { KezCoupon } from "#Features/CustomFeatures/Cashier/Pages/KezCoupon";

/** One coupon that the strip shows, with its countdown. */
export class CouponInfo {
  /** Where the time is shown now, if anywhere. */
  label: CBMFontLabel | null = null;
  benefitsAnimationWasShown = false;
  /** False until the coupon that the player has just claimed has flown in. */
  isAnimated = false;
  readonly timeLeftComponent = new CTimeLeftComponent();

  /** `breakpointName`: the loop point of its kind. `showBenefitsFunction` adds what the coupon changes to a sequence. */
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
