import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";

export type PurchaseOutcome = "confirmed" | "cancelled" | "deferred" | "failed" | "blocked";

/** How a purchase has ended. */
export interface PurchaseEnd {
  outcome: PurchaseOutcome;
  /** What the servers answered to a confirmed purchase, as JSON text, or why it failed; else empty. */
  answer: string;
}

/** One event for every way in which a purchase may end: whoever waits for the end can't miss one. */
export function endOf(purchase: CNode, outcomes: Record<PurchaseOutcome, JEvent>): JEvent {
  const onEnd = new JEvent(purchase);
  for (const [outcome, event] of Object.entries(outcomes)) {
    event.AddEventListener(purchase, (answer = "") => onEnd.RunEvent({ outcome, answer }));
  }
  return onEnd;
}
