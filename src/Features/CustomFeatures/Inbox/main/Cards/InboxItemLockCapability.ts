import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/**
 * Keeps the player from touching the inbox while a claim or a purchase runs, and the envelope from being cleared away.
 * Raise each of the two events exactly once for such a flow.
 */
export class InboxItemLockCapability extends InboxItemCapability {
  readonly OnLock = new Event();
  readonly OnUnlock = new Event();

  override Init(): boolean {
    this.OnLock.Subscribe(() => {
      this.envelope.isLocked = true;
    });
    this.OnUnlock.Subscribe(() => {
      this.envelope.isLocked = false;
    });
    return true;
  }

  /** The inbox may be closed in the middle of a flow, which then ends here: nothing else would free the envelope. */
  override Delete() {
    this.OnLock.Clean();
    this.OnUnlock.Clean();
    if (this.envelope.isLocked) this.envelope.isLocked = false;
  }
}
