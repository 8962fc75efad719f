import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";

export type PurchaseOutcome = "confirmed" | "cancelled" | "deferred" | "failed" | "blocked";

/** How a purchase has ended. */
export interface PurchaseEnd {
  outcome: PurchaseOutcome;
  /** What the servers answered to a confirmed purchase, as JSON text, or why it failed; else empty. */
  answer: string;
}

/** Joins the events of all outcomes in one, so that whoever waits for the end of the purchase can't miss any. */
export function endOf(purchase: CNode, outcomes: Record<PurchaseOutcome, JEvent>): JEvent {
  const onEnd = new JEvent(purchase);
  for (const [outcome, event] of Object.entries(outcomes)) {
    event.AddEventListener(purchase, (answer = "") => onEnd.RunEvent({ outcome, answer }));
  }
  return onEnd;
}
