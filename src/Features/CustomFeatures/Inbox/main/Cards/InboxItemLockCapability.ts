import { Holds } from "#CorvelFramework/Utils/Holds";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/**
 * Keeps the player from touching the inbox while a claim or a purchase runs, and the envelope from being cleared away.
 * The list with the card listens to the two events.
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

  /** Locks until the returned function is called, or until the card is deleted. */
  hold(): () => void {
    return this.holds.take();
  }

  /** Unlocks the envelope when the inbox closes in the middle of a flow: nothing else would. */
  override Delete() {
    if (this.holds.count) this.OnUnlock.Invoke();
    this.OnLock.Clean();
    this.OnUnlock.Clean();
    if (this.envelope.isLocked) this.envelope.isLocked = false;
  }
}
