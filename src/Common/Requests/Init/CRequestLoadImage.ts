import { CRequest } from "#Common/Requests/CRequest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";

/** Downloads one image into a file of the device. */
export class CRequestLoadImage extends CRequest {
  /** `priority` is a member of `eDownloadPriority`. */
  constructor(url: string, path: string, priority: number, downloadType = 0) {
    super(new CProxy(engine.JsRequestLoadImage(url, path, priority, downloadType)));
  }

  GetFilePath(): string {
    return engine.JsRequestLoadImage_GetFilePath(this.engineHandle);
  }
}
