import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Lets the player sign in. The engine runs it, with a form of its own for guests. */
export class CLoginPopUp extends CPopUp {
  constructor(isGuest = false) {
    super(new CProxy(engine.JsLoginPopUp(isGuest)));
  }
}
