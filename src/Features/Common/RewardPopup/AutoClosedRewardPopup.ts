/*
 * Adds two ways out to the reward popup: a timer and a touch, both of which end in `hide`. The
 * timer is kept in `_action` and removed on each way out, so it can't fire for a popup that is
 * already leaving.
 */
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { RewardPopup } from "#Features/Common/RewardPopup/RewardPopup";

const SECONDS = 3;

/** Closes by itself after a few seconds, or at the first touch. */
export class AutoClosedRewardPopup extends RewardPopup {
  /** Hides the popup when its time is over. */
  _action: CActionSequence | null = null;

  get waitBeforeClose(): number {
    return SECONDS;
  }

  override _initOther() {
    this.SetTouchBeginHandler(() => {
      this.hide();
      return true;
    });
    this._waitAndClose();
  }

  override hide() {
    this._clearAction();
    // From now on touches are no longer taken, so a second one doesn't hide the popup again.
    this.SetTouchBeginHandler(() => false);
    super.hide();
  }

  override OnClose() {
    // The popup can be closed without `hide`, while the timer is still running.
    this._clearAction();
    super.OnClose();
  }

  _waitAndClose() {
    // Removes an earlier timer, so that no more than one is pending.
    this._clearAction();
    this._action = ACTION_WAIT_AND_RUN_EVENT(SECONDS, this, () => this.hide());
    this.resource?.AddAction(this._action);
  }

  _clearAction() {
    SAFE_DELETE_NODE(this._action);
    this._action = null;
  }
}
