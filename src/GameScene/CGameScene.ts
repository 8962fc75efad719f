import { keptUntilDeleted } from "#Common/Utils/keptUntilDeleted";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine, type Handle } from "#engine";
import type { CBonusGame } from "#GameScene/Game/Bonus/CBonusGame";
import type { CPopUp } from "#PopUp/CPopUp";

const current = keptUntilDeleted(() => wrap(CGameScene, engine.JsGameSceneGet()));

/**
 * The scene in which a slot machine is shown, with its in-game popups and a bonus game. There is one while a machine is
 * open, which also tells whether the player is in a machine.
 */
export class CGameScene extends CSprite {
  /** Null outside a machine. */
  static Get(): CGameScene | null {
    return current();
  }

  static AddPopUpGame(popup: CPopUp, backPause = 1) {
    engine.JsGameSceneAddPopUpGame(popup.handle, backPause);
  }

  // The bonus game

  SetBonusGame(game: CBonusGame) {
    engine.JsGameSceneSetBonusGame(this.handle, game.handle);
  }

  PrepareBonusGame(response = "") {
    engine.JsGameScenePrepareBonusGame(this.handle, response);
  }

  EndBonusGame(win: number) {
    engine.JsGameSceneEndBonusGame(this.handle, win);
  }

  DeleteBonusGame() {
    engine.JsGameSceneDeleteBonusGame(this.handle);
  }

  /** The engine's own object: callers only ask whether there is one. */
  GetBonusGame(): Handle | null {
    return engine.JsGameSceneGetBonusGame(this.handle);
  }

  // The picture of the scene that full-screen screens show behind themselves

  AddToFBOExceptTopPanel() {
    engine.JsGameScene_AddToFBOExceptTopPanel(this.handle);
  }

  UnloadFBO() {
    engine.JsGameScene_UnloadFBO(this.handle);
  }

  RemoveFBO() {
    engine.JsGameScene_RemoveFBO(this.handle);
  }
}
