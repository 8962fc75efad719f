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

/** Calls back once, when the popup that confirms the purchase under way has closed, or when no popup shows it. */
export function afterConfirmation(listener: CNode, callback: () => void) {
  confirmationEnd().AddDisposableEventListener(listener, once(callback));
}

export function endConfirmation() {
  confirmationEnd().RunEvent();
}

/** Ends the confirmation when `popup` is deleted, unless the engine's event has ended it already. */
export function endConfirmationWith(popup: CNode) {
  let isTold = false;
  afterConfirmation(popup, () => {
    isTold = true;
  });
  popup.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => {
    if (!isTold) endConfirmation();
  });
}

/** Raised when a confirmation has ended. The engine's event isn't enough: it isn't raised after every purchase. */
const confirmationEnd = () =>
  kept("confirmationEnd", () => {
    const listener = new CNode();
    const root = CCasinoSceneManager.Get();
    root.AddChild(listener);
    const end = new JEvent(listener);
    root.AddHandlerForEvent(engine.EVENT_PURCHASE_CONFIRMATION_POPUP_CLOSED, listener, () => end.RunEvent());
    return end;
  });
