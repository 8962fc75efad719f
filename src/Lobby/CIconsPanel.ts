import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The scrolled panel of game icons in the lobby. */
export class CIconsPanel extends CSprite {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsIconsPanel()));
  }

  /** Whether the player is to choose a game for free spins. */
  GetFreeSpinsChooseModeEnable(): boolean {
    return engine.JsIconsPanel_GetFreeSpinsChooseModeEnable(this.engineHandle);
  }
}
