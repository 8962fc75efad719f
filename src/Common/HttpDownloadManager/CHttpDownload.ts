import type { CNode } from "#CorvelFramework/CNode";
import type { CProxy } from "#CorvelFramework/CProxy";
import { engine, type Handle } from "#engine";

/** One address that the download manager works on, until it is deleted there. */
export class CHttpDownload {
  constructor(readonly proxy: CProxy) {}

  get handle(): Handle {
    return this.proxy.Get()!;
  }

  SetCompleteHandler(handler: CNode, callback: () => void) {
    engine.JsHttpDownload_SetCompleteHandler(this.handle, handler.handle, callback);
  }

  /** A member of `eHttpDownloadResult`. */
  GetDownloadResult(): number {
    return engine.JsHttpDownload_GetDownloadResult(this.handle);
  }

  GetResponseCode(): number {
    return engine.JsHttpDownload_GetResponseCode(this.handle);
  }

  GetFileSize(): number {
    return engine.JsHttpDownload_GetFileSize(this.handle);
  }
}
