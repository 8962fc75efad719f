import { CCommon } from "#Common/CGameCommon";
import { GetPlatformId } from "#Common/Requests/ReportEvents";
import { SkuAssetsRequest } from "#Common/SkuHandler/Request/SkuAssetsRequest";
import { engine } from "#engine";
import type { CatalogueRequest } from "#servers/assets";

/** Asks for one page of the catalogue, with everything that belongs to its icons. */
export class RequestGetSkuAssetsData extends SkuAssetsRequest {
  constructor({ limit, offset }: { limit: number; offset: number }) {
    super("RequestGetSkus", "v2/skus");
    this.m_action = engine.eRequestAction.eRA_POST;
    const assetRequestParameters = { platformId: GetPlatformId(), aspectRatio: CCommon.IsHD() ? 2 : 1 };
    this.SetBodyJson({ limit, offset, assetRequestParameters } satisfies CatalogueRequest);
  }
}
