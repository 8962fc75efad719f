import { batchConfig, batchSize } from "#Common/SkuHandler/Loader/batchSize";
import { cacheFile, loadFromCache, saveToCache } from "#Common/SkuHandler/Loader/cacheFile";
import { SkuAssetServiceRequestConnector } from "#Common/SkuHandler/Loader/SkuRequestConnector";
import { SkuAssetLoadingStatus } from "#Common/SkuHandler/SkuAssetConstants";
import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { KezRequestAssetsV3Info } from "#KEZ/KezRequestAssetsV3Info";
import type { AssetRecord } from "#servers/assets";

/** Asks the asset service for many assets, in batches that are under way together, and delivers all of them at once. */
export class SkuHandlerAssetService {
  fileName = cacheFile("assetsInfo");
  /** The `SkuAssetLoadingStatus` of each batch, by the number of the batch. */
  loadChunks = new Map<number, number>();
  response: AssetRecord[] = [];
  onReceived!: JEvent;
  isUpdated = false;
  #pendingBatches = 0;

  constructor(readonly assetsKeys: string[]) {}

  get assetConfig() {
    return batchConfig();
  }

  /** Listen to `onReceived` right after this call. */
  sendRequests(node: CNode) {
    this.onReceived = new JEvent(node);
    const size = batchSize();
    for (let from = 0; from < this.assetsKeys.length; from += size) {
      this.#pendingBatches++;
      this.sendRequestToAssetService(node, this.assetsKeys.slice(from, from + size), from / size);
    }
  }

  sendRequestToAssetService(node: CNode, assetKeys: string[], index: number) {
    this.loadChunks.set(index, SkuAssetLoadingStatus.Loading);
    const connector = new SkuAssetServiceRequestConnector(node, KezRequestAssetsV3Info, "assetsInfo", assetKeys);
    connector.onRequestReceived.AddDisposableEventListener(node, (assets) => this.onResponse(index, assets));
    connector.onRequestFail.AddDisposableEventListener(node, () => this.onResponseFail(index));
    connector.onRequestFailAll.AddDisposableEventListener(node, () => this.onResponseFailAll());
    connector.init(
      "ASSET_MANAGER_REQUEST_SUCCESS",
      "ASSET_MANAGER_REQUEST_FIRST_ALL_RETRY",
      "ASSET_MANAGER_REQUEST_FAIL_FIRST",
    );
  }

  onResponse(index: number, assets: AssetRecord[] | undefined) {
    const isList = Array.isArray(assets);
    this.loadChunks.set(index, isList ? SkuAssetLoadingStatus.Loaded : SkuAssetLoadingStatus.Error);
    if (isList) this.response.push(...assets);
    this.#endBatch();
  }

  onResponseFail(index: number) {
    this.loadChunks.set(index, SkuAssetLoadingStatus.Error);
    this.load();
  }

  onResponseFailAll() {
    this.#endBatch();
  }

  checkSuccessAll(): boolean {
    return [...this.loadChunks.values()].every((status) => status === SkuAssetLoadingStatus.Loaded);
  }

  save(data: AssetRecord[]) {
    saveToCache(this.fileName, data);
  }

  load() {
    loadFromCache(this.fileName, (data) => {
      if (Array.isArray(data)) this.onResponseReceived(data);
    });
  }

  /** Delivers only once: the assets of the file or those of the service, whichever come first. */
  onResponseReceived(data: AssetRecord[]) {
    if (this.isUpdated) return;
    this.isUpdated = true;
    this.onReceived.RunEvent(data);
  }

  #endBatch() {
    if (--this.#pendingBatches > 0) return;
    if (this.checkSuccessAll()) this.save(this.response);
    this.onResponseReceived(this.response);
  }
}
