import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { jsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** How the request for one file has ended. */
export interface AssetResult {
  url: string;
  success: boolean;
  /** The folder of the file. The file's name is the last part of `url`. */
  path: string;
}

/** Fetches pictures and other files, which may be deleted from the device at any time. */
export class DisposableAssetManager extends CNode {
  static Get(): DisposableAssetManager {
    return keptUntilDeleted(
      "disposableAssetManager",
      DisposableAssetManager,
      () => new DisposableAssetManager(new CProxy(engine.JsDisposableAssetManager_Get())),
    );
  }

  /** Calls back once, later: with the whole list for a list of addresses, with `(success, path)` for a single one. */
  RequestAssets(
    owner: CNode,
    url: string,
    priority: number | undefined,
    callback: (success: boolean, path: string) => void,
  ): void;
  RequestAssets(
    owner: CNode,
    url: readonly string[],
    priority: number | undefined,
    callback: (results: AssetResult[]) => void,
  ): void;
  RequestAssets(
    owner: CNode,
    url: string | readonly string[],
    priority = engine.eDownloadPriority.eDP_High,
    callback: (...answer: any[]) => void,
  ) {
    const isSingle = !Array.isArray(url);
    const urls = isSingle ? [url as string] : url;
    const answer = jsonCallback((results: AssetResult[]) => {
      if (isSingle) callback(results[0]!.success, results[0]!.path);
      else callback(results);
    });
    engine.JsDisposableAssetManager_RequestAssets(this.engineHandle, handleOf(owner), urls, priority, answer);
  }
}
