import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** Announces a bonus game and starts it. */
export class CPopUpStartBonus extends CPopUpGame {
  constructor(TypeShowAnim?: number | CProxy | null, isFadeInWindow?: boolean | null) {
    super(isInstance(TypeShowAnim, CProxy) ? TypeShowAnim : new OwnProxy(createPopUp(TypeShowAnim, isFadeInWindow)));
  }

  /** Does the same as the start button. */
  StartPressed() {
    engine.JsPopUpStartBonusStartPressed(this.engineHandle);
  }

  override OnDelete() {
    engine.JsPopUpStartBonusOnDelete(this.engineHandle);
  }
}

/** The engine counts its arguments, so it gets only those that are given. */
function createPopUp(typeShowAnim?: number | null, isFadeInWindow?: boolean | null): Handle {
  if (typeShowAnim === undefined || typeShowAnim === null) return engine.JsPopUpStartBonus();
  if (isFadeInWindow === undefined || isFadeInWindow === null) return engine.JsPopUpStartBonus(typeShowAnim);
  return engine.JsPopUpStartBonus(typeShowAnim, isFadeInWindow);
}
