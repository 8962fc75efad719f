import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** Announces free spins that were won on top of the running ones. */
export class CPopUpExtraFreespin extends CPopUpGame {
  constructor(typeAnim: number | CProxy, isFadeInWindow = true) {
    const isWrapping = isInstance(typeAnim, CProxy);
    super(isWrapping ? typeAnim : new CProxy(engine.JsPopUpExtraFreespin(typeAnim, isFadeInWindow)));
    if (!isWrapping) this.SetJsObject();
  }

  AddRetriggerSound() {
    engine.JsPopUpExtraFreespinAddRetriggerSound(this.engineHandle);
  }

  Close() {
    engine.JsPopUpExtraFreespinClose(this.engineHandle);
  }
}
