import { CCommon } from "#Common/CGameCommon";
import { CRequestV3 } from "#Common/Requests/CRequestV3";

/** The base of the requests to the service that keeps the catalogue of SKU assets. */
export abstract class SkuAssetsRequest extends CRequestV3 {
  constructor(name: string, path: string) {
    super();
    this.SetName(name);
    const gateway = CCommon.GetParam("service_api_gw");
    if (gateway) this.SetServiceApiV3(gateway);
    this.SetService(`/kiv-sku-assets-handler-service/public/${path}`);
    this.SetNotRefresh(true);
    this.SetCallImmdeiatelly(true);
    this.SetMustBePerformed(true);
  }
}
