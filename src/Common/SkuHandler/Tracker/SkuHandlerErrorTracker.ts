import { CommonEventErrors } from "#Common/Requests/CommonEventErrors";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import type { MissItem } from "#Common/SkuHandler/Loader/SkuHandlerReloadAssets";
import type { SkuData } from "#Common/SkuHandler/SkuAssetMacros";

/** The key of a row in the shared error table. */
export type SkuErrorKey = keyof typeof CommonEventErrors;

/** Reports the noteworthy steps of the SKU catalogue. */
export class SkuHandlerErrorTracker {
  static skuConfigReceived() {
    const message = "Sku Handler received config and go to asset service";
    SkuHandlerErrorTracker.sendError("SKU_CONFIG_RECEIVED_GO_TO_ASSET_SERVICE", message);
  }

  static assetServiceConfigReceived() {
    const message = "Asset service config received start download icons";
    SkuHandlerErrorTracker.sendError("ASSET_SERVICE_CONFIG_RECEIVED_START_DOWNLOAD", message);
  }

  static assetLoadFail(alias: string, resolution: string, url: string) {
    const message = `Sku Handler download asset fail: alias: ${alias}, resolution: ${resolution}, url: ${url}`;
    SkuHandlerErrorTracker.sendError("ICON_DOWNLOAD_FAIL", message);
  }

  static loadIconTime(data: object) {
    SkuHandlerErrorTracker.sendError("LOAD_ICON_TIME", JSON.stringify(data));
  }

  static skuDontSupport(skuId: unknown, alias: string, skuData: SkuData | null | undefined) {
    const item = `skuId: ${skuId}, alias: ${alias}, skuData: ${JSON.stringify(skuData)}`;
    SkuHandlerErrorTracker.sendError("SKU_DONT_SUPPORT", `SKU Handler does't support ${item}`);
  }

  static skuPathIsEmpty(skuId: unknown, alias: string) {
    SkuHandlerErrorTracker.sendError("SKU_PATH_IS_EMPTY", `Sku Handler path is empty: ${skuId}, alias: ${alias}`);
  }

  static reloadAssetFail(items: MissItem[], currentAttempts: number) {
    const list = JSON.stringify(items);
    const message = `Sku Handler reload asset: items: ${list}, currentAttempts: ${currentAttempts}`;
    SkuHandlerErrorTracker.sendError("ICONS_RELOAD_FAIL", message);
  }

  static saveInFileError(fileName: string, message: string) {
    const text = `SKU Handler save fail fileName = ${fileName}, response error = ${message}`;
    SkuHandlerErrorTracker.sendError("SAVE_IN_FILE_ERROR", text);
  }

  static loadFromFileError(fileName: string, message: string) {
    const text = `SKU Handler load fail fileName = ${fileName}, response error = ${message}`;
    SkuHandlerErrorTracker.sendError("LOAD_FROM_FILE_ERROR", text);
  }

  static sendError(errorCode: SkuErrorKey, errorMsg: string) {
    SendErrorYWTExtended(CommonEventErrors, errorCode, errorMsg);
  }
}
