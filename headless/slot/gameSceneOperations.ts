import type { GameSceneOperations } from "#engine/gameScene";
import type { EnginePopup } from "../popups/EnginePopup";
import { alive } from "../scene/EngineObject";
import type { EngineSound } from "../sound/EngineSound";
import type { World } from "../World";
import { EngineBonusGame } from "./EngineBonusGame";
import type { EngineGameScene } from "./EngineGameScene";
import { SlotMachines } from "./SlotMachines";

export function gameSceneOperations(world: World): GameSceneOperations {
  const machines = world.get(SlotMachines);

  return {
    JsGameSceneGet: () => alive(machines.scene),
    JsGameSceneAddPopUpGame: (popup: EnginePopup, backPause) => machines.scene?.addPopup(popup, backPause > 0),
    JsGameSceneSetBonusGame: (scene: EngineGameScene, game: EngineBonusGame) => scene.setBonusGame(game),
    JsGameScenePrepareBonusGame: (scene: EngineGameScene, response) => scene.prepareBonusGame(response),
    JsGameSceneEndBonusGame: (scene: EngineGameScene, win) => scene.endBonusGame(win),
    JsGameSceneDeleteBonusGame: (scene: EngineGameScene) => scene.deleteBonusGame(),
    JsGameSceneGetBonusGame: (scene: EngineGameScene) => scene.bonusGame,
    JsGameScene_AddToFBOExceptTopPanel: (scene: EngineGameScene) => scene.addPicture(),
    // No texture is held without a screen.
    JsGameScene_UnloadFBO: () => {},
    JsGameScene_RemoveFBO: (scene: EngineGameScene) => scene.removePicture(),

    JsBonusGame: () => new EngineBonusGame(world),
    JsBonusGameGet: () => machines.scene?.bonusGame ?? null,
    JsBonusGameInit: (game: EngineBonusGame, level) => game.init(level),
    // Games load the art of their levels themselves.
    JsBonusGameLoadLevel: () => {},
    JsBonusGameLoadSounds: (game: EngineBonusGame) => game.startSound(),
    JsBonusGameSendRequest: (game: EngineBonusGame, itemId) => game.choose(itemId),
    JsBonusGameParseJsonResponse: (game: EngineBonusGame, response) => game.read(response),
    JsBonusGameEndOfBonusLevel: (game: EngineBonusGame) => game.endLevel(),
    JsBonusGameGet_m_win: (game: EngineBonusGame) => game.win,
    JsBonusGameSet_m_win: (game: EngineBonusGame, win) => {
      game.win = win;
    },
    JsBonusGameGet_m_currentWin: (game: EngineBonusGame) => game.currentWin,
    JsBonusGameSet_m_currentWin: (game: EngineBonusGame, win) => {
      game.currentWin = win;
    },
    JsBonusGameGet_m_sndBack: (game: EngineBonusGame) => game.sound,
    JsBonusGameSet_m_sndBack: (game: EngineBonusGame, sound: EngineSound) => {
      game.sound = sound;
      game.addChild(sound);
    },
  };
}
