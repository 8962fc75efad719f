import type { CLoadGame } from "#Common/ArchiveManager/LoadGame";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/**
 * Shows how far the download of a game is. When the game is ready, the popup starts it, unless `SetAutoStart` has left
 * that to the caller. If the popup is deleted before, the player has given up.
 */
export class CPopUpDownloadProgress extends CPopUp {
  constructor(loadGame: CLoadGame | CProxy) {
    super(isInstance(loadGame, CProxy) ? loadGame : createPopUp(loadGame));
    this.SetJsObject();
  }

  SetHandlerGameIsReady(node: CNode, callback: () => void) {
    engine.JsPopUpDownloadProgress_SetHandlerGameIsReady(this.engineHandle, handleOf(node), callback);
  }

  SetAutoStart(value: boolean) {
    engine.JsPopUpDownloadProgress_SetAutoStart(this.engineHandle, value);
  }
}

function createPopUp(loadGame: CLoadGame) {
  return new CProxy(engine.JsPopUpDownloadProgress(loadGame.proxy.Get()!));
}
