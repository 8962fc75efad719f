import { Holds } from "#CorvelFramework/Utils/Holds";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/**
 * Keeps the player from touching the inbox while a claim or a purchase runs, and the envelope from being cleared away.
 * The list that the card lies in follows the two events.
 */
export class InboxItemLockCapability extends InboxItemCapability {
  readonly OnLock = new Event();
  readonly OnUnlock = new Event();
  private readonly holds = new Holds((isHeld) => (isHeld ? this.OnLock : this.OnUnlock).Invoke());

  override Init(): boolean {
    this.OnLock.Subscribe(() => {
      this.envelope.isLocked = true;
    });
    this.OnUnlock.Subscribe(() => {
      this.envelope.isLocked = false;
    });
    return true;
  }

  /** Locks until the answer is called, or until the card goes. */
  hold(): () => void {
    return this.holds.take();
  }

  /** The inbox may be closed in the middle of a flow, which then ends here: nothing else would free the envelope. */
  override Delete() {
    if (this.holds.count) this.OnUnlock.Invoke();
    this.OnLock.Clean();
    this.OnUnlock.Clean();
    if (this.envelope.isLocked) this.envelope.isLocked = false;
  }
}
