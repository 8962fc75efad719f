import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A sprite with the icon of any game, by the game's id. */
export class CGameIconLoad extends CSprite {
  constructor(arg: CProxy | number) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsGameIconLoad(arg)));
  }
}
