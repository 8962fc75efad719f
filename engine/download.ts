import type { Handle } from "./values";

/** What the engine fetches for the client: game packages, single files, and a cache for files that take much room. */
export interface DownloadOperations {
  // The packages of slot games

  JsDownloadManager_Get(): Handle;
  JsDownloadManager_GetGame(manager: Handle, gameId: number): Handle | null;
  /** Whether the manager accepts downloads now. */
  JsDownloadManager_CanReceiveMessages(manager: Handle): boolean;
  JsDownloadManager_AddGameToLoadWithID(manager: Handle, gameId: number): void;
  JsDownloadManager_DownloadGame(manager: Handle, gameId: number, force: boolean, ignoreLevel: boolean): void;
  JsDownloadManager_ChooseGameToDownload(manager: Handle): void;

  /** The progress of download and unpacking together, from 0 to 100. */
  JsLoadGame_GetCommonPercent(game: Handle): number;
  JsLoadGame_GetMinVer(game: Handle): string;
  JsLoadGame_ReadyToPlay(game: Handle): boolean;
  JsLoadGame_GetIsRemoved(game: Handle): boolean;
  JsLoadGame_SetIsRemoved(game: Handle, value: boolean): void;
  JsLoadGame_GetIsLoaded(game: Handle): boolean;
  JsLoadGame_GetIsUnzipped(game: Handle): boolean;
  JsLoadGame_StopLoad(game: Handle, stopIndicator: boolean): void;
  JsLoadGame_StopUnzip(game: Handle): void;
  JsLoadGame_ResetNumTriesDownload(game: Handle): void;
  JsLoadGame_DeleteGame(game: Handle): void;
  JsLoadGame_SetFinishUnzipCallback(game: Handle, listener: Handle, callback: () => void): void;
  JsLoadGame_ResetUpdateTimer(game: Handle): void;
  JsLoadGame_Getconfig(game: Handle): string;
  JsLoadGame_IsHidden(game: Handle): boolean;

  // Pictures and other files that may be fetched again at any time

  JsDisposableAssetManager_Get(): Handle;
  /** Calls back once, with a JSON list of { url, success, path }; `path` is the folder of the file. */
  JsDisposableAssetManager_RequestAssets(
    manager: Handle,
    owner: Handle,
    urls: readonly string[],
    priority: number,
    callback: (text: string) => void,
  ): void;

  // Files that are moved off the device, and kept elsewhere for some days

  JsSinkableFileManager_Get?(): Handle | null;
  JsSinkableFileManager_IsEnabled(manager: Handle): boolean;
  JsSinkableFileManager_IsStored(manager: Handle, path: string): boolean;
  JsSinkableFileManager_Store(
    manager: Handle,
    owner: Handle,
    path: string,
    expirationDays: number,
    onSuccess: (path: string) => void,
    onFail: (path: string) => void,
  ): void;
  JsSinkableFileManager_Pull(
    manager: Handle,
    owner: Handle,
    path: string,
    onReady: (path: string) => void,
    onFail: (path: string) => void,
  ): Handle | null;
  JsSinkableFileManager_Remove(manager: Handle, path: string): void;
  JsSinkableFileHandle_GetPath(file: Handle): string;
  JsSinkableFileHandle_Delete(file: Handle): void;

  // Single downloads over HTTP

  /** How a download ended; any other value means that no answer came. */
  eHttpDownloadResult: Record<"eHDR_Success" | "eHDR_StatusCode", number>;

  JsHttpDownloadManager_Get(): Handle | null;
  JsHttpDownloadManager_CreateDownloaderInstance(
    manager: Handle,
    url: string,
    tempPath: string,
    priority: number,
    continueDownload: boolean,
  ): Handle | null;
  JsHttpDownloadManager_RunDetectFileSize(manager: Handle, download: Handle): void;
  JsHttpDownloadManager_DeleteDownloaderInstance(manager: Handle, download: Handle): void;
  JsHttpDownload_SetCompleteHandler(download: Handle, listener: Handle, callback: () => void): void;
  JsHttpDownload_GetDownloadResult(download: Handle): number;
  JsHttpDownload_GetResponseCode(download: Handle): number;
  JsHttpDownload_GetFileSize(download: Handle): number;
}
