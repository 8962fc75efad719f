import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** An in-game popup that the engine runs alone: its hooks are not called. For the back key, set a handler. */
export class CPopUpGameSpecial extends CPopUpGame {
  /** `drawAfterControlPalen` puts the popup over the control panel. */
  constructor(TypeShowAnim: number | CProxy, isFadeInWindow = true, drawAfterControlPalen = false) {
    const create = (type: number) => new CProxy(engine.JsPopUpGameSpecial(type, isFadeInWindow, drawAfterControlPalen));
    super(isInstance(TypeShowAnim, CProxy) ? TypeShowAnim : create(TypeShowAnim));
  }

  SetOnBackHandler(handler: CNode, callback: () => void) {
    engine.JsPopUpGameSpecialSetOnBackHandler(this.engineHandle, handleOf(handler), callback);
  }
}
