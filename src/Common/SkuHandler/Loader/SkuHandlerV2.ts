import { batchSize } from "#Common/SkuHandler/Loader/batchSize";
import { SkuRequestConnector } from "#Common/SkuHandler/Loader/SkuRequestConnector";
import { RequestGetSkuAssetsData } from "#Common/SkuHandler/Request/RequestGetSkuAssetsData";
import { SkuAssetLoadingStatus } from "#Common/SkuHandler/SkuAssetConstants";
import { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { JPromise } from "#CorvelFramework/JPromise";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { recordsIn } from "#CorvelFramework/Utils/records";
import type { CataloguePage } from "#servers/assets";

/** The newer way to get the catalogue of SKUs: one service sends it in pages. Those before a failed page are used. */
export class SkuHandlerV2 {
  /** The entries of the catalogue, by icon alias. */
  _assets = new Map<string, SkuAssetData>();
  /** Raised with `_assets`, once at most. */
  onDataReady: JEvent;
  /** Pages without SKUs since the last one that had some. */
  #emptyPages = 0;
  /** Whether there is a catalogue already, which an answer without SKUs must not replace. */
  readonly #isRenewal: boolean;

  constructor(
    readonly _node: CNode,
    isRenewal = false,
  ) {
    this.#isRenewal = isRenewal;
    this.onDataReady = new JEvent(_node);
  }

  init() {
    const limit = batchSize();
    this._handleRequest(limit, 0).then(this._node, (totalPages) => this.#fetchFrom(1, totalPages, limit));
  }

  /** Fetches the pages from `page` on. Two in a row without SKUs are the end, whatever `totalPages` says. */
  #fetchFrom(page: number, totalPages: number, limit: number) {
    if (page >= totalPages || this.#emptyPages > 1) return this._handleDataReceived();
    this._handleRequest(limit, page * limit)
      .then(this._node, () => this.#fetchFrom(page + 1, totalPages, limit))
      .catch(this._node, () => this._handleDataReceived());
  }

  /** Fetches one page of the catalogue; resolves with the number of pages. */
  _handleRequest(limit: number, offset: number): JPromise<number> {
    return new JPromise(this._node, (resolve, reject) => {
      const saveName = `sku_assets_response_v2_${limit}_${offset}`;
      const connector = new SkuRequestConnector(this._node, RequestGetSkuAssetsData, saveName, { limit, offset });
      connector.onRequestReceived.AddDisposableEventListener(this._node, (page?: CataloguePage) => {
        if (this.#isRenewal && offset === 0 && !Array.isArray(page?.skus)) return reject();
        const skus = recordsIn(page?.skus);
        this.#emptyPages = skus.length > 0 ? 0 : this.#emptyPages + 1;
        this._createAssets(skus);
        resolve(page?.totalPages ?? 1);
      });
      connector.onRequestFailAll.AddDisposableEventListener(this._node, () => reject());
      connector.init("SKU_REQUEST_V2_SUCCESS", "SKU_REQUEST_V2_FAIL_ALL_RETRY", "SKU_REQUEST_V2_FAIL_FIRST");
    });
  }

  /** An alias belongs to the SKU that lists it first. */
  _createAssets(skus: NonNullable<CataloguePage["skus"]>) {
    for (const { skuId, aliases } of skus) {
      for (const { skuIconAlias, assetKey, assetsDetails } of recordsIn(aliases)) {
        if (!assetKey || !assetsDetails || this._assets.has(skuIconAlias)) continue;
        const asset = new SkuAssetData(skuId, skuIconAlias, assetKey);
        asset.status = SkuAssetLoadingStatus.Loading;
        asset.parse(assetsDetails);
        this._assets.set(skuIconAlias, asset);
      }
    }
  }

  _handleDataReceived() {
    // Without `attempt`, the promise in which this is called would swallow the error.
    attempt("Sku Handler", () => this.onDataReady.RunEvent(this._assets));
  }
}
