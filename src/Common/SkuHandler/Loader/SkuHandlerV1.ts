import { SkuHandlerAssetService } from "#Common/SkuHandler/Loader/SkuHandlerAssetService";
import { SkuRequestConnector } from "#Common/SkuHandler/Loader/SkuRequestConnector";
import { RequestGetSkuAssets } from "#Common/SkuHandler/Request/RequestGetSkuAssets";
import { SkuAssetLoadingStatus } from "#Common/SkuHandler/SkuAssetConstants";
import { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import { SkuHandlerErrorTracker } from "#Common/SkuHandler/Tracker/SkuHandlerErrorTracker";
import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { recordsIn } from "#CorvelFramework/Utils/records";
import type { AssetRecord, SkuAlias, SkuAssetsResponse } from "#servers/assets";

/** The older way to get the catalogue of SKUs: one service lists them, the asset service has their icons and texts. */
export class SkuHandlerV1 {
  /** The entries of the catalogue, by icon alias. */
  _assets = new Map<string, SkuAssetData>();
  /** Raised with `_assets`, once at most. */
  onDataReady: JEvent;

  constructor(readonly _node: CNode) {
    this.onDataReady = new JEvent(_node);
  }

  init() {
    this._getSkuAssets();
  }

  _getSkuAssets() {
    const connector = new SkuRequestConnector(this._node, RequestGetSkuAssets, "sku_assets_response");
    connector.onRequestReceived.AddDisposableEventListener(this._node, (data) => this._handleSkuAssetsReceived(data));
    connector.init("SKU_REQUEST_SUCCESS", "SKU_REQUEST_FAIL_ALL_RETRY", "SKU_REQUEST_FAIL_FIRST");
  }

  _handleSkuAssetsReceived(data: SkuAssetsResponse | undefined) {
    if (!Array.isArray(data?.skuAssets)) return;
    SkuHandlerErrorTracker.skuConfigReceived();
    for (const sku of recordsIn(data.skuAssets)) this._addSku(sku);
    this._getSkuAssetsData();
  }

  _addSku({ skuId, assets }: SkuAssetsResponse["skuAssets"][number]) {
    for (const asset of recordsIn(assets)) this._createAsset(skuId, asset);
  }

  /** An alias belongs to the SKU that lists it first. */
  _createAsset(skuId: number, { skuIconAlias, assetKey }: SkuAlias) {
    if (!assetKey || this._assets.has(skuIconAlias)) return;
    this._assets.set(skuIconAlias, new SkuAssetData(skuId, skuIconAlias, assetKey));
  }

  _getSkuAssetsData() {
    const assets = [...this._assets.values()];
    for (const asset of assets) asset.status = SkuAssetLoadingStatus.Loading;
    const service = new SkuHandlerAssetService([...new Set(assets.map(({ assetKey }) => assetKey))]);
    service.sendRequests(this._node);
    service.onReceived.AddDisposableEventListener(this._node, (data) => this._handleDataReceived(data));
  }

  _handleDataReceived(data: AssetRecord[]) {
    for (const record of recordsIn(data)) {
      for (const asset of this._assets.values()) if (asset.assetKey === record.key) asset.parse(record);
    }
    this.onDataReady.RunEvent(this._assets);
  }
}
