import { CCommon } from "#Common/CGameCommon";
import { GetPlatformId } from "#Common/Requests/ReportEvents";
import type { SkuAlias } from "#Common/SkuHandler/Request/RequestGetSkuAssets";
import { SkuAssetsRequest } from "#Common/SkuHandler/Request/SkuAssetsRequest";
import type { AssetRecord } from "#Common/SkuHandler/SkuAssetData";
import { engine } from "#engine";

export interface CataloguePage {
  totalPages?: number;
  skus?: { skuId: number; aliases?: (SkuAlias & { assetsDetails?: AssetRecord })[] }[];
}

/** Asks for one page of the catalogue, with everything that belongs to its icons. */
export class RequestGetSkuAssetsData extends SkuAssetsRequest {
  constructor({ limit, offset }: { limit: number; offset: number }) {
    super("RequestGetSkus", "v2/skus");
    this.m_action = engine.eRequestAction.eRA_POST;
    const assetRequestParameters = { platformId: GetPlatformId(), aspectRatio: CCommon.IsHD() ? 2 : 1 };
    this.SetBodyJson({ limit, offset, assetRequestParameters });
  }
}
