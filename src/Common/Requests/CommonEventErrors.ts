/** An error as the tracking services know it. */
export interface ErrorEvent {
  errorId: number;
  severity: number;
  domain: string;
  description: string;
}

/** Errors by key. Features keep tables of their own beside the shared one. */
export type ErrorEvents = Readonly<Record<string, ErrorEvent>>;

function errorsOf(domain: string, severity: number) {
  return (errorId: number, description: string): ErrorEvent => ({ errorId, severity, domain, description });
}

const kez = errorsOf("KEZ", 4);
const marketing = errorsOf("Marketing Processing", 4);
const ribbon = errorsOf("Ribbon Manager", 4);
const skuHandler = errorsOf("SKU Handler", 2);

/** The errors that the shared services report; some rows of the lowest severity tell of successes. */
export const CommonEventErrors = {
  HANDLER_ERROR: {
    errorId: 1700,
    severity: 5,
    domain: "DeepLink",
    description: "CDeeplinkController > doesn't have handler for deeplink",
  },
  TRIGGER_OFFER_ERROR: kez(6200, "KEZ trigger offer error"),
  PAYMENT_PAGE_ERROR: kez(6201, "KEZ get payment page error"),
  ACTIVE_OFFER_ERROR: kez(6222, "KEZ: get active offers error"),
  PEYMENT_BATCH_ERROR: kez(6229, "KEZ get payment page batch error. Response is not array"),
  GET_ASSETS_ERROR: { errorId: 6240, severity: 3, domain: "KEZ", description: "KEZ get assets V3 error" },
  SHOOTING_WITHOUT_FEATURE: {
    errorId: 10031,
    severity: 3,
    domain: "JS engine",
    description: "Request for shooting or animation without feature.",
  },
  EVENT_RIBBON_MANAGER_SYNC_COMPLETE: ribbon(11301, "Ribbon Manager sync request not complete."),
  EVENT_RIBBON_MANAGER_SYNC_NOT_CONTAINT_RESPONSE: ribbon(11302, "Ribbon Manager sync request not containt response."),
  PROCESSING_MARKETING_AREA_ERROR: marketing(6101, "ProcessingMarketingArea error"),
  IS_MM_DEEPLINK_ERROR: marketing(6108, "IsMMDeeplink error"),
  GET_MM_DEEPLINK_ACTION_NAME_ERROR: marketing(6138, "GetMMDeeplinkActionName error"),
  PARSE_PURCHASE_ACTIONS_ERROR: marketing(6139, "ParsePurchaseActions error"),
  RECEIVED_PURCHASE_RESTORE_OFFER_DATA_ERROR: marketing(6145, "ReceivedPurchaseRestoreOfferData error"),
  PROCESS_FEATURE_BUNDLE_ERROR: marketing(6147, "ProcessFeatureBundle error"),
  CURRENCY_PURCHASE_HAS_STARTED_ERROR: marketing(6149, "CurrencyPurchaseHasStarted error"),
  CURRENCY_PURCHASE_HAS_COMPLETED_ERROR: marketing(6150, "CurrencyPurchaseHasCompleted error"),
  CURRENCY_PURCHASE_HAS_FAILED_ERROR: marketing(6151, "CurrencyPurchaseHasFailed error"),
  SHOW_CURRENCY_PURCHASE_CONFIRMATION_ERROR: marketing(6152, "ShowCurrencyPurchaseConfirmation error"),
  SHOW_CURRENCY_PURCHASE_FAIL_POPUP_ERROR: marketing(6153, "ShowCurrencyPurchaseFailPopup error"),
  PROCESS_FEATURE_SHOOTING_META_ITEM_ERROR: marketing(6154, "ProcessFeatureShootingMetaItem error"),
  SKU_DONT_SUPPORT: skuHandler(10032, "SKU Handler doesn't support skuId"),
  SKU_PATH_IS_EMPTY: skuHandler(10033, "SKU Handler path is empty"),
  ICON_DOWNLOAD_FAIL: skuHandler(10034, "SKU Handler download asset fail"),
  SKU_REQUEST_SUCCESS: skuHandler(10035, "SKU Handler request success"),
  SKU_REQUEST_FAIL_ALL_RETRY: skuHandler(10036, "SKU Handler request fail all retry"),
  SAVE_IN_FILE_ERROR: skuHandler(10037, "SKU Handler save fail"),
  LOAD_FROM_FILE_ERROR: skuHandler(10038, "SKU Handler load fail"),
  ASSET_MANAGER_REQUEST_FIRST_ALL_RETRY: skuHandler(10039, "Asset Manager request first all retry"),
  ASSET_MANAGER_REQUEST_SUCCESS: skuHandler(10040, "Asset Manager request success"),
  ICONS_RELOAD_FAIL: skuHandler(10041, "SKU Handler reload asset fail"),
  SKU_REQUEST_FAIL_FIRST: skuHandler(10042, "SKU Handler request fail first"),
  ASSET_MANAGER_REQUEST_FAIL_FIRST: skuHandler(10043, "Asset Manager request fail first"),
  SKU_CONFIG_RECEIVED_GO_TO_ASSET_SERVICE: skuHandler(10044, "SKU Handler received config and go to asset service"),
  ASSET_SERVICE_CONFIG_RECEIVED_START_DOWNLOAD: skuHandler(10045, "Asset service config received start download icons"),
  LOAD_ICON_TIME: skuHandler(10046, "SKU Handler load icon time"),
  SKU_REQUEST_V2_SUCCESS: skuHandler(10047, "SKU Handler request V2 success"),
  SKU_REQUEST_V2_FAIL_ALL_RETRY: skuHandler(10048, "SKU Handler request V2 fail all retry"),
  SKU_REQUEST_V2_FAIL_FIRST: skuHandler(10049, "SKU Handler request V2 fail first"),
} as const satisfies ErrorEvents;
