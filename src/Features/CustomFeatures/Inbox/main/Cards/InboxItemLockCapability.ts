import { once } from "#CorvelFramework/Utils/once";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/**
 * Keeps the player from touching the inbox while a claim or a purchase runs, and the envelope from being cleared away.
 * The inbox counts the two events of all its cards: `hold` raises them in pairs.
 */
export class InboxItemLockCapability extends InboxItemCapability {
  readonly OnLock = new Event();
  readonly OnUnlock = new Event();
  private readonly held = new Set<() => void>();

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
    const release = once(() => {
      this.held.delete(release);
      this.OnUnlock.Invoke();
    });
    this.held.add(release);
    this.OnLock.Invoke();
    return release;
  }

  /** The inbox may be closed in the middle of a flow, which then ends here: nothing else would free the envelope. */
  override Delete() {
    for (const release of [...this.held]) release();
    this.OnLock.Clean();
    this.OnUnlock.Clean();
    if (this.envelope.isLocked) this.envelope.isLocked = false;
  }
}
