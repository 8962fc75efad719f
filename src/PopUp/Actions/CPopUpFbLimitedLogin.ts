import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Shown to players with a limited Facebook login who lack a permission, such as the one to see their friends. */
export class CPopUpFbLimitedLogin extends CPopUp {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsPopUpFbLimitedLogin()));
  }
}
