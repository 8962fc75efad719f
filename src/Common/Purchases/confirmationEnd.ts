import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { kept } from "#CorvelFramework/Utils/kept";
import { once } from "#CorvelFramework/Utils/once";
import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    purchaseConfirmationEnd?: JEvent;
  }
}

/** Calls back once, when the player has seen what the purchase brought that is under way, or when no popup shows it. */
export function afterConfirmation(listener: CNode, callback: () => void) {
  const run = once(callback);
  const closed = engine.EVENT_PURCHASE_CONFIRMATION_POPUP_CLOSED;
  CCasinoSceneManager.Get().AddDisposableHandlerForEvent(closed, listener, run);
  // Not every popup raises that event.
  confirmationEnd().AddDisposableEventListener(listener, run);
}

export function endConfirmation() {
  confirmationEnd().RunEvent();
}

const confirmationEnd = () => kept("purchaseConfirmationEnd", () => new JEvent(CCasinoSceneManager.Get()));
