import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { kept } from "#CorvelFramework/Utils/kept";
import { once } from "#CorvelFramework/Utils/once";
import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    confirmationEnd?: JEvent;
  }
}

/** Calls back once, when the player has seen what the purchase brought that is under way, or when no popup shows it. */
export function afterConfirmation(listener: CNode, callback: () => void) {
  confirmationEnd().AddDisposableEventListener(listener, once(callback));
}

export function endConfirmation() {
  confirmationEnd().RunEvent();
}

/** The engine's event is one of its sources: not every popup raises that, and some purchases have none. */
const confirmationEnd = () =>
  kept("confirmationEnd", () => {
    const listener = new CNode();
    const root = CCasinoSceneManager.Get();
    root.AddChild(listener);
    const end = new JEvent(listener);
    root.AddHandlerForEvent(engine.EVENT_PURCHASE_CONFIRMATION_POPUP_CLOSED, listener, () => end.RunEvent());
    return end;
  });
