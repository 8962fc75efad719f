import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { RewardPopup } from "#Features/Common/RewardPopup/RewardPopup";

const SECONDS = 3;

/** Goes by itself after a few seconds, or at the first touch. */
export class AutoClosedRewardPopup extends RewardPopup {
  /** Waits for the end of the time. */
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
    this.SetTouchBeginHandler(() => false);
    super.hide();
  }

  override OnClose() {
    this._clearAction();
    super.OnClose();
  }

  _waitAndClose() {
    this._clearAction();
    this._action = new CActionSequence([new CActionWaiting(SECONDS), new CActionRunEvent(this, () => this.hide())]);
    this.resource?.AddAction(this._action);
  }

  _clearAction() {
    if (this._action?.proxy) this._action.Delete();
    this._action = null;
  }
}
