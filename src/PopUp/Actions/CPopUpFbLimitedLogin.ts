import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Tells a player who signed in with a limited Facebook login what is missing. */
export class CPopUpFbLimitedLogin extends CPopUp {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsPopUpFbLimitedLogin()));
  }
}
