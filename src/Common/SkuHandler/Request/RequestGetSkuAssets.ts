import { SkuAssetsRequest } from "#Common/SkuHandler/Request/SkuAssetsRequest";

/** Asks which SKUs there are and what their icons are called. */
export class RequestGetSkuAssets extends SkuAssetsRequest {
  constructor() {
    super("RequestGetSkuAssets", "v1/skus");
  }
}
