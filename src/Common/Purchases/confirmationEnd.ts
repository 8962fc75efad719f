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

/** For a popup that shows what a purchase brought. It may raise the engine's event when it closes, or go without that. */
export function endConfirmationWith(popup: CNode) {
  let isTold = false;
  afterConfirmation(popup, () => {
    isTold = true;
  });
  popup.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => {
    if (!isTold) endConfirmation();
  });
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
