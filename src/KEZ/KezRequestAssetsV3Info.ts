/*
 * Builds a POST request that describes a list of asset keys to the assets service, and judges the
 * answer. The constructor does the whole setup, so a caller only has to queue the request.
 */
import { CCommon } from "#Common/CGameCommon";
import { CommonEventErrors } from "#Common/Requests/CommonEventErrors";
import { CRequestV3 } from "#Common/Requests/CRequestV3";
import { GetPlatformId, SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import { KezManager } from "#KEZ/KezManager";
import type { AssetsRequest } from "#servers/assets";

const SERVICE = "/public/v3/assets";

/** Asks the assets service to describe several packs of art. The answer is a list of `AssetRecord`. */
export class KezRequestAssetsV3Info extends CRequestV3 {
  /** With a `resolution` above 0, asks only for art of that resolution. */
  constructor(assetKeys: readonly string[], resolution = 0) {
    super();
    this.SetName("KezRequestAssetsV3Info");
    this.SetCallImmdeiatelly(true);
    this.m_action = engine.eRequestAction.eRA_POST;
    const endpoints = KezManager.GetEndpoints();
    if (endpoints) this.SetServiceApiV3(endpoints.assetsService);
    this.SetService(SERVICE);
    // Spreading `false` adds nothing, so with a `resolution` of 0 the body has no such field at
    // all, rather than a 0.
    this.SetBodyJson({
      platformId: GetPlatformId(),
      aspectRatio: CCommon.IsHD() ? 2 : 1,
      assets: assetKeys.map((key) => ({ key })),
      ...(resolution > 0 && { resolution }),
    } satisfies AssetsRequest);
  }

  /**
   * Refuses null, anything that isn't an object, and an object with a truthy `error`. Each refusal
   * is reported first; the report quotes the answer if it is an object, and says "unknown error"
   * otherwise.
   */
  override ValidateResponse(response: any): boolean {
    const isReadable = typeof response === "object" && response !== null;
    if (isReadable && !response.error) return true;
    const error = isReadable ? JSON.stringify(response) : "unknown error";
    const message = `KEZ Asset Service 'assets_service${SERVICE}' request error: ${error}`;
    SendErrorYWTExtended(CommonEventErrors, "GET_ASSETS_ERROR", message);
    return false;
  }
}
