import { SkuHandlerErrorTracker } from "#Common/SkuHandler/Tracker/SkuHandlerErrorTracker";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";

/** Returns the path of the file that keeps an answer for a start without the servers. */
export function cacheFile(name: string): string {
  return `$assets/sku_handler/${name}.json`;
}

export function saveToCache(fileName: string, data: unknown) {
  try {
    // Some engines return nothing: only `false` is a failure.
    if (new CFile(fileName).Write(JSON.stringify(data)) === false) throw new Error("not written");
  } catch (error) {
    engine.LOG(`Sku Handler error write fileName = ${fileName}, request response error = ${error}`);
    SkuHandlerErrorTracker.saveInFileError(fileName, String(error));
  }
}

/** Calls `deliver` with the content of the file, if there is a file that can be read. */
export function loadFromCache(fileName: string, deliver: (data: any) => void) {
  const file = new CFile(fileName);
  if (!file.IsExist()) return;
  let data: unknown;
  try {
    data = JSON.parse(file.Read());
  } catch (error) {
    engine.LOG(`Sku Handler load from file fileName = ${fileName}, error = ${error}`);
    SkuHandlerErrorTracker.loadFromFileError(fileName, String(error));
    return;
  }
  deliver(data);
}
