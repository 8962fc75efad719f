import { engine } from "#engine";

/** Ids under which separately delivered features register their loading screens. */
export const CUSTOM_RECORD_ID = 100;
export const POLLARN_RECORD_ID = 101;
export const ALBUM7_RECORD_ID = 102;
export const ALBUM8_RECORD_ID = 103;
export const SARROWIN_RECORD_ID = 104;
export const TRAVEL_RECORD_ID = 105;
export const SARROWIN_SIX_RECORD_ID = 106;

/** For game modules: registers loading screens that a feature supplies for some time. */
export class CPreloaderManager {
  /** Registers a screen from a composition of the package. Returns false without a path. */
  static AddPreloader(path_to_xae: string, timeStart: number, timeEnd: number, featureId: number): boolean {
    if (!path_to_xae) {
      engine.LOG_ERROR("CPreloaderManager.AddPreloader wrong path");
      return false;
    }
    const description = JSON.stringify({ path_to_xae, url: "", url_bg: "" });
    engine.JsPreloaderManager_AddPreloader(description, timeStart, timeEnd, featureId);
    return true;
  }

  /** Registers a screen from two images of the web. Returns false if one of them has no address. */
  static AddPreloaderWeb(url: string, url_bg: string, timeStart: number, timeEnd: number, featureId: number): boolean {
    if (!url || !url_bg) {
      engine.LOG_ERROR("CPreloaderManager.AddPreloaderWeb wrong url");
      return false;
    }
    const description = JSON.stringify({ path_to_xae: "", url, url_bg });
    engine.JsPreloaderManager_AddPreloader(description, timeStart, timeEnd, featureId);
    return true;
  }

  static RemovePreloader(featureId: number) {
    engine.JsPreloaderManager_RemovePreloader(featureId);
  }
}
