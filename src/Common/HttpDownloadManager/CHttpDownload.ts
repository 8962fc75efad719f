import type { CNode } from "#CorvelFramework/CNode";
import type { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine, type Handle } from "#engine";

/** The download of one address; it lasts until `DeleteDownloaderInstance` of the manager is called. */
export class CHttpDownload {
  constructor(readonly proxy: CProxy) {}

  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  SetCompleteHandler(handler: CNode, callback: () => void) {
    engine.JsHttpDownload_SetCompleteHandler(this.engineHandle, handleOf(handler), callback);
  }

  /** A member of `eHttpDownloadResult`. */
  GetDownloadResult(): number {
    return engine.JsHttpDownload_GetDownloadResult(this.engineHandle);
  }

  GetResponseCode(): number {
    return engine.JsHttpDownload_GetResponseCode(this.engineHandle);
  }

  GetFileSize(): number {
    return engine.JsHttpDownload_GetFileSize(this.engineHandle);
  }
}
