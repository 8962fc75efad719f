import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";

/** An icon in the bar at the bottom of the store. One whose art is missing stays, and does nothing. */
export class CashierBottomIconBase {
  /** Each icon calls it at the end of its constructor. */
  _init() {}

  /** Answers what happens to the icon when the tab changes; the screen runs it. */
  changeTab(_paymentPageType: number): CAction {
    return new CActionSequence();
  }

  onShow() {}
}
