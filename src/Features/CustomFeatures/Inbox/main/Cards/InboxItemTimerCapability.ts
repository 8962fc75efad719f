import { CCommon } from "#Common/CGameCommon";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { FormatTime } from "#Features/CustomFeatures/Inbox/main/Cards/FormatTime";
import type { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/** Counts down the time that is left for the card. */
export class InboxItemTimerCapability extends InboxItemCapability {
  /** Raised once, with the card, when the time is over and nothing holds the envelope. */
  readonly OnExpired = new Event<InboxItemBase>();
  private tick: CAction | null = null;
  private lastText = "";
  protected label: CBMFontLabel | null = null;

  /** Shows in `timerLabel` how much time is left until `expiresAt`, in server time. */
  UpdateTimer(expiresAt: number, timerLabel = this.label) {
    const timeLeft = expiresAt - CCommon.Get().GetServerTime();
    if (timerLabel) {
      const text = FormatTime(timeLeft);
      timerLabel.SetText(text);
      if (text.length !== this.lastText.length) this.align();
      this.lastText = text;
    }
    if (timeLeft <= 0 && !this.envelope.isLocked) this.expire();
  }

  override Delete() {
    this.stop();
    this.OnExpired.Clean();
  }

  /** Lays the card out anew when the text of the countdown has become longer or shorter. */
  protected align() {}

  /** Updates the countdown once a second from now on. */
  protected start(expiresAt: number) {
    this.stop();
    const update = () => this.UpdateTimer(expiresAt);
    this.tick = RunFunc(this.item.View!, update, 1, -1);
    update();
  }

  protected stop() {
    SAFE_DELETE_NODE(this.tick);
    this.tick = null;
  }

  protected expire() {
    this.OnExpired.Invoke(this.item);
    this.OnExpired.Clean();
  }
}
