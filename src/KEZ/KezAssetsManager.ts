import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { readJson, withoutGaps } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import type { AssetItem } from "#servers/assets";

/** One item of a pack that the engine has loaded. */
export interface KezAssetItem extends AssetItem {
  /** Where the downloaded file is, or the folder with its content. */
  path?: string;
}

/** The art and the data that belong to an offer or to a payment page. */
export interface KezAsset {
  id?: string;
  items?: KezAssetItem[];
}

/** Exactly one of `successCb` and `failCb` ends a load. */
export interface KezAssetCallbacks {
  /** Gets the pack; if there is nothing for the id, a pack without items, or null. */
  successCb(asset: KezAsset | null): void;
  failCb(message: string): void;
  /** Gets the description of the pack, before its files are there. */
  infoCb?(info: KezAsset | null): void;
  loadingCb?(progressMessage: string): void;
}

/** The engine's store of art packs, which downloads and keeps them. */
export class KezAssetsManager {
  /** `type` is the id of the pack; with `reloadDescription`, the servers are asked whether the pack has changed. */
  static GetAssetById(
    type: string,
    owner: CNode,
    callbacks: KezAssetCallbacks,
    priority = engine.eDownloadPriority.eDP_High,
    reloadDescription = false,
  ) {
    const succeed = (text: string) => {
      let asset: KezAsset | null;
      try {
        asset = text ? JSON.parse(text, withoutGaps) : null;
      } catch (failure) {
        return callbacks.failCb(`Failed to parse asset ${type}: ${failureText(failure)}`);
      }
      callbacks.successCb(asset);
    };
    engine.JsKezAssetsManager_GetAssetById(
      type,
      handleOf(owner),
      succeed,
      (message) => callbacks.failCb(message),
      (text) => callbacks.infoCb?.(readJson(text, undefined, withoutGaps)),
      (progress) => callbacks.loadingCb?.(progress),
      priority,
      reloadDescription,
    );
  }

  /** Null when the engine doesn't have the pack. */
  static GetCachedAsset(assetId: string): KezAsset | null {
    return readJson(engine.JsKezAssetsManager_GetCachedAsset(assetId), undefined, withoutGaps);
  }

  static RemoveAssetByID(assetId: string) {
    engine.JsKezAssetsManager_RemoveAssetByID(assetId);
  }
}
