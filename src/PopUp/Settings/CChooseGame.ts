import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Lets the player pick the game that a gift is for. `SetChooseGame` of the scene manager shows the popup. */
export class CChooseGame extends CPopUp {
  /** `arg` identifies the gift. */
  constructor(arg: unknown) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsChooseGame(arg)));
  }

  static Get(): CChooseGame | null {
    return wrap(CChooseGame, engine.JsChooseGame_Get());
  }

  /** The id of the picked game; 0 or less when the player picked none. */
  GetSelectedGame(): number {
    return engine.JsChooseGameGetSelectedGame(this.engineHandle);
  }

  SetCloseOnPress(closeOnPress: boolean) {
    engine.JsChooseGameSetCloseOnPress(this.engineHandle, closeOnPress);
  }
}
