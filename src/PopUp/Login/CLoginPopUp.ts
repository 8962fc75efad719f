import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Lets the player sign in. The engine runs the popup, which has another form for guests. */
export class CLoginPopUp extends CPopUp {
  constructor(isGuest = false) {
    super(new CProxy(engine.JsLoginPopUp(isGuest)));
  }
}
