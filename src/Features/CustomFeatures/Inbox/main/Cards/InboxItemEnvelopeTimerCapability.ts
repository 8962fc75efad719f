import { showInboxArt } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemTimerCapability";

/** The countdown of a card of the inbox service. It runs while the card is in view. At its end, the card is removed. */
export class InboxItemEnvelopeTimerCapability extends InboxItemTimerCapability {
  private readonly onUpdate = () => this.OnEnvelopeUpdated();

  override LazyInit(): boolean {
    this.envelope.SetOnUpdateHandler(this.onUpdate);
    return true;
  }

  override Init(): boolean {
    this.stop();
    const place = this.resource?.FirstLayer("ph_timer");
    if (!place) return true;
    if (this.isOver) {
      this.expire();
      return false;
    }
    const isShown = this.isEnding && this.envelope.expirationLabel?.includes("{timer}");
    if (isShown) this.label = showInboxArt(place, "InboxItem/timer_default.xae").FirstFontLabel("timer");
    else place.Delete();
    this.run();
    return true;
  }

  override OnShow() {
    this.stop();
    if (this.isOver) this.expire();
    else this.run();
  }

  override OnHide() {
    this.stop();
  }

  /** Removes the card if its time is over: a claim may have kept it for longer. */
  OnEnvelopeUpdated() {
    if (this.isOver) this.expire();
  }

  override Delete() {
    this.envelope.RemoveOnUpdateHandler(this.onUpdate);
    super.Delete();
  }

  protected override align() {
    this.resource?.FirstLayer("timer")?.DboxAlignment();
  }

  private get isOver(): boolean {
    const { envelope } = this;
    return !envelope.isLocked && (envelope.isDeleted || envelope.isExpired || !envelope.data);
  }

  private get isEnding(): boolean {
    return typeof this.envelope.GetExiresAt() === "number";
  }

  private run() {
    if (this.isEnding) this.start(this.envelope.GetExiresAt()!);
  }
}
