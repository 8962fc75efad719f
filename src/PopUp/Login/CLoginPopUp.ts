import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

export class CLoginPopUp extends CPopUp {
  constructor(isGuest = false) {
    super(new CProxy(engine.JsLoginPopUp(isGuest)));
  }
}
