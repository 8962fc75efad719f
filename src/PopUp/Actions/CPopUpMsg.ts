import type { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** A message box that asks the player before something happens. `type` and `flags` choose its look and its buttons. */
export class CPopUpMsg extends CPopUp {
  constructor(
    title: CProxy | string,
    message?: string,
    type?: number,
    flags?: number,
    confirmText = "",
    cancelText = "",
  ) {
    super(
      isInstance(title, CProxy)
        ? title
        : new OwnProxy(engine.JsPopUpMsg(title, message!, type!, flags!, confirmText, cancelText)),
    );
  }

  SetOnConfirmHandler(node: CNode, callback: () => void) {
    engine.JsPopUpMsg_SetOnConfirmHandler(this.engineHandle, handleOf(node), callback);
  }

  SetOnCancelHandler(node: CNode, callback: () => void) {
    engine.JsPopUpMsg_SetOnCancelHandler(this.engineHandle, handleOf(node), callback);
  }
}
