import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The bonus wheel on the bottom panel of the lobby. */
export class CWheel extends CSprite {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsWheel()));
  }

  /** With `updateUserInfo`, also loads the player's data again. */
  RefreshTurboCollect(isWithHint: boolean, updateUserInfo: boolean) {
    engine.JsWheel_RefreshTurboCollect(this.engineHandle, isWithHint, updateUserInfo);
  }

  RefreshHourlyBonus() {
    engine.JsWheel_RefreshHourlyBonus(this.engineHandle);
  }
}
