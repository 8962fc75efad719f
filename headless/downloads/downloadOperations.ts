/*
 * Maps the client's download operations onto objects of one world: packages of slot games, loose
 * assets, files moved off the storage, and requests that measure a file. The client holds these
 * objects as handles and hands them back with later calls, so the state lives in the objects and
 * this layer mostly passes calls on. Slow work only starts here; it goes on in later frames and
 * ends in a callback or in values that the client polls. Operations on a manager with `_manager`
 * in their parameters don't use that handle.
 */
import type { DownloadOperations } from "#engine/download";
import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { fetchAssets } from "./fetchAssets";
import type { GamePackage } from "./GamePackage";
import { GamePackages } from "./GamePackages";
import { HttpDownload, Result } from "./HttpDownload";
import { type PulledFile, SinkableFiles } from "./SinkableFiles";

/** Two managers without a state: the client only needs their handles. */
class DisposableAssets extends EngineNode {}
class HttpDownloads extends EngineNode {}

export function downloadOperations(world: World): DownloadOperations {
  // Looked up once, when the operations are made, so that every sinkable operation below works on
  // the same store of files.
  const sinkable = world.get(SinkableFiles);

  return {
    JsDownloadManager_Get: () => world.get(GamePackages),
    JsDownloadManager_GetGame: (packages: GamePackages, gameId) => packages.games.get(gameId) ?? null,
    // While this is false, orders are dropped and not kept for later, so the client has to ask
    // first and order again.
    JsDownloadManager_CanReceiveMessages: (packages: GamePackages) => packages.takesOrders,
    // Does the same as the next operation. There is no queue: each ordered package advances by
    // itself, so several can load side by side. An unknown id is ignored.
    JsDownloadManager_AddGameToLoadWithID: (packages: GamePackages, gameId) => packages.download(gameId),
    JsDownloadManager_DownloadGame: (packages: GamePackages, gameId) => packages.download(gameId),
    // Takes the first fitting package in the order in which they were declared. Packages at work
    // are passed over, so if the first of three missing games is loading, this starts the second.
    JsDownloadManager_ChooseGameToDownload: (packages: GamePackages) => packages.downloadNext(),

    // Each of the two steps makes up half of the percentage: loaded 1 and unzipped 0.5 give 1.5 *
    // 50 = 75. Because of the rounding, 100 can show up shortly before the end (unzipped 0.99
    // gives 99.5), so readiness must be asked for separately.
    JsLoadGame_GetCommonPercent: (game: GamePackage) => Math.round((game.loaded + game.unzipped) * 50),
    JsLoadGame_GetMinVer: (game: GamePackage) => game.minVersion,
    JsLoadGame_ReadyToPlay: (game: GamePackage) => game.isReady,
    JsLoadGame_GetIsRemoved: (game: GamePackage) => game.isRemoved,
    // Sets the flag and nothing else: the files stay, and work in progress goes on. The package is
    // no longer ready to play, and the choice of the next download passes it over.
    JsLoadGame_SetIsRemoved: (game: GamePackage, value) => {
      game.isRemoved = value;
    },
    JsLoadGame_GetIsLoaded: (game: GamePackage) => game.loaded === 1,
    JsLoadGame_GetIsUnzipped: (game: GamePackage) => game.unzipped === 1,
    // Both steps run in the same update, so `stop` would end either of them. The check keeps this
    // call from ending an unzipping. What is loaded is kept, and the next order goes on from
    // there.
    JsLoadGame_StopLoad: (game: GamePackage) => {
      if (game.loaded < 1) game.stop();
    },
    // The counterpart for the second step. Comparing with exactly 1 works because the progress is
    // capped at 1.
    JsLoadGame_StopUnzip: (game: GamePackage) => {
      if (game.loaded === 1) game.stop();
    },
    // After three failed downloads a package ignores orders until its count is set back here. This
    // doesn't start a download by itself.
    JsLoadGame_ResetNumTriesDownload: (game: GamePackage) => game.resetTries(),
    // Also stops the work and sets both parts of the progress to 0, but leaves the count of failed
    // tries and the removed flag as they are.
    JsLoadGame_DeleteGame: (game: GamePackage) => game.deleteFiles(),
    // Runs after the package's files are written, so the callback can read them. A direct
    // `install()` doesn't run it.
    JsLoadGame_SetFinishUnzipCallback: (game: GamePackage, listener: EngineObject, callback) =>
      game.onUnzipped.set(listener, callback),
    // Packages never change here, so there are no updates to look for.
    JsLoadGame_ResetUpdateTimer: () => {},
    JsLoadGame_Getconfig: (game: GamePackage) => JSON.stringify(game.config),
    JsLoadGame_IsHidden: (game: GamePackage) => game.isHidden,

    JsDisposableAssetManager_Get: () => world.get(DisposableAssets),
    // The callback gets one JSON array for all urls, in their order, after the last download has
    // ended. A failed download is in it with `success` false and an empty path. The priority has
    // no effect, as all downloads start at once.
    JsDisposableAssetManager_RequestAssets: (_manager, owner: EngineNode, urls, _priority, callback) =>
      fetchAssets(
        world,
        urls,
        world.heardBy(owner, (assets) => callback(JSON.stringify(assets))),
      ),

    JsSinkableFileManager_Get: () => sinkable,
    // Only storing depends on this switch; files that were stored earlier can still be pulled or
    // removed.
    JsSinkableFileManager_IsEnabled: () => sinkable.isEnabled,
    JsSinkableFileManager_IsStored: (_manager, path) => sinkable.has(path),
    // The file leaves its path during this call, and only the report waits. It fails if storing is
    // switched off or the path has no file.
    JsSinkableFileManager_Store: (_manager, _owner, path, days, onSuccess, onFail) => {
      const isStored = sinkable.store(path, days);
      world.later(() => (isStored ? onSuccess : onFail)(path));
    },
    // Returns null, and reports the failure later, if the file isn't stored or its days are over.
    // Otherwise `onReady` runs once the file is written; if the handle is deleted before that,
    // neither callback runs. The stored copy stays, so it can be pulled again until it expires.
    JsSinkableFileManager_Pull: (_manager, _owner, path, onReady, onFail) => {
      const file = sinkable.pull(path, () => onReady(path));
      if (!file) world.later(() => onFail(path));
      return file;
    },
    // Drops the stored copy only; a file that was already pulled stays at its path.
    JsSinkableFileManager_Remove: (_manager, path) => sinkable.remove(path),
    JsSinkableFileHandle_GetPath: (file: PulledFile) => file.path,
    // Takes the pulled file off its path too, so the client must keep the handle for as long as it
    // needs the file.
    JsSinkableFileHandle_Delete: (file: PulledFile) => file.delete(),

    eHttpDownloadResult: Result,
    JsHttpDownloadManager_Get: () => world.get(HttpDownloads),
    // Sends nothing yet. The client adds its complete handler first and then runs the detection,
    // which calls off a request of this instance that is still open.
    JsHttpDownloadManager_CreateDownloaderInstance: (_manager, url) => Object.assign(new HttpDownload(world), { url }),
    JsHttpDownloadManager_RunDetectFileSize: (_manager, download: HttpDownload) => download.detectSize(),
    JsHttpDownloadManager_DeleteDownloaderInstance: (_manager, download: HttpDownload) => download.delete(),
    JsHttpDownload_SetCompleteHandler: (download: HttpDownload, listener: EngineObject, callback) =>
      download.onComplete.add(listener, callback),
    // Statuses below 300 count as success, so 404 gives `eHDR_StatusCode`. The handlers also run
    // when no server could be reached; the status is 0 then.
    JsHttpDownload_GetDownloadResult: (download: HttpDownload) => download.result,
    JsHttpDownload_GetResponseCode: (download: HttpDownload) => download.status,
    // Counts the bytes of the answer's text and not its characters: "é" counts as 2.
    JsHttpDownload_GetFileSize: (download: HttpDownload) => download.size,
  };
}
