import { CHttpDownload } from "#Common/HttpDownloadManager/CHttpDownload";
import type { CProxy } from "#CorvelFramework/CProxy";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine, type Handle } from "#engine";

/** Downloads single addresses over HTTP. Callers use it to find out whether an address answers. */
export class HttpDownloadManager {
  constructor(readonly proxy: CProxy) {}

  static Get(): HttpDownloadManager | null {
    return wrap(HttpDownloadManager, engine.JsHttpDownloadManager_Get());
  }

  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  CreateDownloaderInstance(
    url: string,
    tempPath: string,
    priority = 0,
    continueDownload = false,
  ): CHttpDownload | null {
    return wrap(
      CHttpDownload,
      engine.JsHttpDownloadManager_CreateDownloaderInstance(
        this.engineHandle,
        url,
        tempPath,
        priority,
        continueDownload,
      ),
    );
  }

  /** Fetches only the size of the file. The handler of `SetCompleteHandler` is called when the size is known. */
  RunDetectFileSize(downloadInstance: CHttpDownload | null) {
    if (downloadInstance?.proxy)
      engine.JsHttpDownloadManager_RunDetectFileSize(this.engineHandle, handleOf(downloadInstance));
  }

  DeleteDownloaderInstance(downloadInstance: CHttpDownload | null) {
    if (!downloadInstance?.proxy) return;
    engine.JsHttpDownloadManager_DeleteDownloaderInstance(this.engineHandle, handleOf(downloadInstance));
  }
}
