import { CLoadGame } from "#Common/ArchiveManager/LoadGame";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** Has the engine download and unpack the packages of slot games. */
export class CDownloadManager extends CNode {
  static Get(): CDownloadManager {
    return keptUntilDeleted(
      "downloadManager",
      CDownloadManager,
      () => new CDownloadManager(new CProxy(engine.JsDownloadManager_Get())),
    );
  }

  /** Null for a game that the engine doesn't know. */
  GetGame(gameId: number): CLoadGame | null {
    return wrap(CLoadGame, engine.JsDownloadManager_GetGame(this.engineHandle, gameId));
  }

  /** Whether the engine accepts downloads now; if not, callers try again a little later. */
  CanReceiveMessages(): boolean {
    return engine.JsDownloadManager_CanReceiveMessages(this.engineHandle);
  }

  AddGameToLoadWithID(gameId: number) {
    engine.JsDownloadManager_AddGameToLoadWithID(this.engineHandle, gameId);
  }

  /** `ignoreLevel` also fetches games that the player hasn't reached yet. */
  DownloadGame(gameId: number, force = false, ignoreLevel = false) {
    engine.JsDownloadManager_DownloadGame(this.engineHandle, gameId, force, ignoreLevel);
  }

  /** Has the engine choose the next game, and download it. */
  ChooseGameToDownload() {
    engine.JsDownloadManager_ChooseGameToDownload(this.engineHandle);
  }
}
