/*
 * Makes the engine's popup for free spins won during free spins, or wraps an existing one when
 * given its proxy, in which case `isFadeInWindow` has no effect. Sound and closing are left to the
 * engine.
 */
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** Announces free spins that were won on top of the running ones. */
export class CPopUpExtraFreespin extends CPopUpGame {
  constructor(typeAnim: number | CProxy, isFadeInWindow = true) {
    super(
      isInstance(typeAnim, CProxy) ? typeAnim : new OwnProxy(engine.JsPopUpExtraFreespin(typeAnim, isFadeInWindow)),
    );
  }

  AddRetriggerSound() {
    engine.JsPopUpExtraFreespinAddRetriggerSound(this.engineHandle);
  }

  Close() {
    engine.JsPopUpExtraFreespinClose(this.engineHandle);
  }
}
