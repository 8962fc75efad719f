import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine, type Handle } from "#engine";
import type { CBonusGame } from "#GameScene/Game/Bonus/CBonusGame";
import type { CPopUp } from "#PopUp/CPopUp";

/**
 * The scene in which a slot machine is shown, with its in-game popups and a bonus game. It exists only while a machine
 * is open, so `Get` also says whether the player is in one.
 */
export class CGameScene extends CSprite {
  /** Null outside a machine. */
  static Get(): CGameScene | null {
    return keptUntilDeleted("gameScene", CGameScene, () => wrap(CGameScene, engine.JsGameSceneGet()));
  }

  static AddPopUpGame(popup: CPopUp, backPause = 1) {
    engine.JsGameSceneAddPopUpGame(handleOf(popup), backPause);
  }

  // The bonus game

  SetBonusGame(game: CBonusGame) {
    engine.JsGameSceneSetBonusGame(this.engineHandle, handleOf(game));
  }

  PrepareBonusGame(response = "") {
    engine.JsGameScenePrepareBonusGame(this.engineHandle, response);
  }

  EndBonusGame(win: number) {
    engine.JsGameSceneEndBonusGame(this.engineHandle, win);
  }

  DeleteBonusGame() {
    engine.JsGameSceneDeleteBonusGame(this.engineHandle);
  }

  /** A bare handle: callers only ask whether there is a bonus game. */
  GetBonusGame(): Handle | null {
    return engine.JsGameSceneGetBonusGame(this.engineHandle);
  }

  // The picture of the scene that is shown behind full-screen screens

  AddToFBOExceptTopPanel() {
    engine.JsGameScene_AddToFBOExceptTopPanel(this.engineHandle);
  }

  UnloadFBO() {
    engine.JsGameScene_UnloadFBO(this.engineHandle);
  }

  RemoveFBO() {
    engine.JsGameScene_RemoveFBO(this.engineHandle);
  }
}
