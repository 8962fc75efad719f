import { InboxItemTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemTimerCapability";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

/** The place of the countdown in the row of icons. */
const COUNTDOWN = 1;

/** The countdown of an offer. It runs from the moment at which the card is in the list. */
export class InboxItemOfferTimerCapability extends InboxItemTimerCapability {
  override LazyInit(): boolean {
    if (this.envelope.isExpired) return false;
    this.start(this.envelope.GetExiresAt()!);
    return true;
  }

  override Init(): boolean {
    this.stop();
    const name = "timer";
    const label = this.resource?.FirstFontLabel(name);
    if (!label) {
      InboxTracking.SendError("OFFER_CANT_FIND_TIMER_PLACEHOLDER", { offer: this.envelope.data, name });
      return true;
    }
    if (this.envelope.isExpired) return false;
    const isShown = this.envelope.expirationLabel?.includes("{timer}");
    if (!isShown) {
      const icons = this.resource!.FirstLayer("icons_right");
      icons?.DeleteDboxItem(COUNTDOWN);
      icons?.DboxAlignment();
    }
    this.label = isShown ? label : null;
    this.start(this.envelope.GetExiresAt()!);
    return true;
  }

  protected override align() {
    for (const name of ["timer", "claims", "icons_right"]) this.resource?.FirstLayer(name)?.DboxAlignment();
  }
}
