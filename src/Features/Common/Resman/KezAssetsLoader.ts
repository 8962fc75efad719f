/*
 * Requests one asset pack by its id and passes the storefront's answer on to the handlers of the
 * base class.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { LoaderBase } from "#Features/Common/Resman/LoaderBase";
import { KezAssetsManager } from "#KEZ/KezAssetsManager";

/** Loads one pack of art from the storefront. */
export class KezAssetsLoader extends LoaderBase {
  constructor(
    owner: CNode,
    readonly _assetId: string,
    readonly _priority = engine.eDownloadPriority.eDP_High,
  ) {
    super(owner);
  }

  override download() {
    // The status has to be Loading before the request: an answer can arrive within the call, and
    // Loading set afterwards would overwrite it.
    super.download();
    const callbacks = {
      successCb: (asset: unknown) => this.onSuccess(asset),
      failCb: (message: string) => this.onFail(message),
    };
    KezAssetsManager.GetAssetById(this._assetId, this.owner, callbacks, this._priority, true);
  }
}
