import { SkuAssetsRequest } from "#Common/SkuHandler/Request/SkuAssetsRequest";

/** An icon of a SKU, and the key under which the asset service describes it. */
export interface SkuAlias {
  skuIconAlias: string;
  assetKey?: string;
}

export interface SkuAssetsResponse {
  skuAssets: { skuId: number; assets?: SkuAlias[] }[];
}

/** Asks which SKUs there are and what their icons are called. */
export class RequestGetSkuAssets extends SkuAssetsRequest {
  constructor() {
    super("RequestGetSkuAssets", "v1/skus");
  }
}
