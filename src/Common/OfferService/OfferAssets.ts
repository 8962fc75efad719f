import { CCasinoSceneManager } from "#CasinoSceneManager";
import { JEvent } from "#CorvelFramework/JEvent";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import { type KezAsset, KezAssetsManager } from "#KEZ/KezAssetsManager";

export const AssetLoadStatus = Object.freeze({ Loading: 0, Loaded: 1, NotAssets: 2, Error: 4 });

/** One art pack, and how far it has been loaded. Offers with the same template share its record. */
export class AssetData {
  /** The folder of the art; empty without a pack. */
  path = "";
  additionalData: any = null;
  status: number = AssetLoadStatus.Loading;

  constructor(readonly assetId: string) {}

  notAssets() {
    this.status = AssetLoadStatus.NotAssets;
  }

  error() {
    this.status = AssetLoadStatus.Error;
  }

  loaded(path: string, additionalData: any = null) {
    this.path = path;
    this.additionalData = additionalData;
    this.status = AssetLoadStatus.Loaded;
  }

  /** True also when no art belongs to the id: then there is nothing to wait for. */
  get isLoaded(): boolean {
    return this.status === AssetLoadStatus.Loaded || this.status === AssetLoadStatus.NotAssets;
  }

  get isError(): boolean {
    return this.status === AssetLoadStatus.Error;
  }
}

/** Loads the art packs of offers, each of them once. */
export class OfferAssets {
  _assets = new Map<string, AssetData>();
  onAssetLoaded = new JEvent(CCasinoSceneManager.Get());
  onAssetLoadingFailed = new JEvent(CCasinoSceneManager.Get());

  load(assetIds: string | string[]) {
    for (const assetId of [assetIds].flat()) this._loadAssetById(assetId);
  }

  getAssetById(assetId: string): AssetData | null {
    return this._assets.get(assetId) ?? null;
  }

  clear() {
    this._assets.clear();
  }

  _loadAssetById(assetId: string) {
    if (this._assets.has(assetId)) return;
    const asset = new AssetData(assetId);
    this._assets.set(assetId, asset);
    // After `clear` the answer is ignored, even if the same pack is being loaded again.
    const isAwaited = () => this._assets.get(assetId) === asset;
    const callbacks = {
      successCb: (pack: KezAsset | null) => isAwaited() && this.onSuccess(assetId, pack),
      failCb: (message: string) => isAwaited() && this.onFail(assetId, message),
    };
    const { eDP_High } = engine.eDownloadPriority;
    KezAssetsManager.GetAssetById(assetId, CCasinoSceneManager.Get(), callbacks, eDP_High, true);
  }

  onSuccess(assetId: string, asset: KezAsset | null) {
    const record = this._assets.get(assetId);
    if (!record) return;
    const items = asset?.items ?? [];
    const resource = items.find(({ type }) => type === engine.eKezAssetType.Resource);
    if (resource) {
      const data = items.find(({ name }) => name === "additionalData");
      const complaint = (failure: unknown) =>
        `[OfferAssets] Failed to parse additionalData for asset ${assetId}: ${failureText(failure)}`;
      record.loaded(resource.path ?? "", readJson(data?.meta_info || data?.content?.json, complaint));
    } else record.notAssets();
    this.onAssetLoaded.RunEvent(record);
  }

  onFail(assetId: string, _message?: string) {
    const record = this._assets.get(assetId);
    if (!record) return;
    record.error();
    this.onAssetLoadingFailed.RunEvent(record);
  }
}
