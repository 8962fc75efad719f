import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** A plain message box. */
export class CPopUpMessage extends CPopUp {
  constructor(title: CProxy | string, message?: string, removeCancelBtn = false) {
    super(isInstance(title, CProxy) ? title : new OwnProxy(engine.JsPopUpMessage(title, message!, removeCancelBtn)));
  }

  /** Returns true if signing in with Facebook is off: the engine has told the player, and the caller has to stop. */
  static ShowPopUpFacebookDisabled(): boolean {
    return engine.JsPopUpMessage_ShowPopUpFacebookDisabled();
  }
}
