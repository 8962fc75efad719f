import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";

/** An icon in the bar at the bottom of the store. Without its art, it does nothing. */
export class CashierBottomIconBase {
  /** Sets the icon up. Each icon calls this at the end of its constructor. */
  _init() {}

  /** Returns the action that changes the icon for another tab; the screen runs it. */
  changeTab(_paymentPageType: number): CAction {
    return new CActionSequence();
  }

  onShow() {}
}
