/** An error as the tracking services know it. */
export interface ErrorEvent {
  errorId: number;
  severity: number;
  domain: string;
  description: string;
}

/** Errors by key. Features keep tables of their own beside the shared one. */
export type ErrorEvents = Readonly<Record<string, ErrorEvent>>;

/** The errors that the shared services report; some rows of the lowest severity tell of successes. */
export const CommonEventErrors = {
  HANDLER_ERROR: {
    errorId: 1700,
    severity: 5,
    domain: "DeepLink",
    description: "CDeeplinkController > doesn't have handler for deeplink",
  },
  TRIGGER_OFFER_ERROR: {
    errorId: 6200,
    severity: 4,
    domain: "KEZ",
    description: "KEZ trigger offer error",
  },
  PAYMENT_PAGE_ERROR: {
    errorId: 6201,
    severity: 4,
    domain: "KEZ",
    description: "KEZ get payment page error",
  },
  ACTIVE_OFFER_ERROR: {
    errorId: 6222,
    severity: 4,
    domain: "KEZ",
    description: "KEZ: get active offers error",
  },
  PEYMENT_BATCH_ERROR: {
    errorId: 6229,
    severity: 4,
    domain: "KEZ",
    description: "KEZ get payment page batch error. Response is not array",
  },
  GET_ASSETS_ERROR: {
    errorId: 6240,
    severity: 3,
    domain: "KEZ",
    description: "KEZ get assets V3 error",
  },
  SHOOTING_WITHOUT_FEATURE: {
    errorId: 10031,
    severity: 3,
    domain: "JS engine",
    description: "Request for shooting or animation without feature.",
  },
  EVENT_RIBBON_MANAGER_SYNC_COMPLETE: {
    errorId: 11301,
    severity: 4,
    domain: "Ribbon Manager",
    description: "Ribbon Manager sync request not complete.",
  },
  EVENT_RIBBON_MANAGER_SYNC_NOT_CONTAINT_RESPONSE: {
    errorId: 11302,
    severity: 4,
    domain: "Ribbon Manager",
    description: "Ribbon Manager sync request not containt response.",
  },
  PROCESSING_MARKETING_AREA_ERROR: {
    errorId: 6101,
    severity: 4,
    domain: "Marketing Processing",
    description: "ProcessingMarketingArea error",
  },
  IS_MM_DEEPLINK_ERROR: {
    errorId: 6108,
    severity: 4,
    domain: "Marketing Processing",
    description: "IsMMDeeplink error",
  },
  GET_MM_DEEPLINK_ACTION_NAME_ERROR: {
    errorId: 6138,
    severity: 4,
    domain: "Marketing Processing",
    description: "GetMMDeeplinkActionName error",
  },
  PARSE_PURCHASE_ACTIONS_ERROR: {
    errorId: 6139,
    severity: 4,
    domain: "Marketing Processing",
    description: "ParsePurchaseActions error",
  },
  RECEIVED_PURCHASE_RESTORE_OFFER_DATA_ERROR: {
    errorId: 6145,
    severity: 4,
    domain: "Marketing Processing",
    description: "ReceivedPurchaseRestoreOfferData error",
  },
  PROCESS_FEATURE_BUNDLE_ERROR: {
    errorId: 6147,
    severity: 4,
    domain: "Marketing Processing",
    description: "ProcessFeatureBundle error",
  },
  CURRENCY_PURCHASE_HAS_STARTED_ERROR: {
    errorId: 6149,
    severity: 4,
    domain: "Marketing Processing",
    description: "CurrencyPurchaseHasStarted error",
  },
  CURRENCY_PURCHASE_HAS_COMPLETED_ERROR: {
    errorId: 6150,
    severity: 4,
    domain: "Marketing Processing",
    description: "CurrencyPurchaseHasCompleted error",
  },
  CURRENCY_PURCHASE_HAS_FAILED_ERROR: {
    errorId: 6151,
    severity: 4,
    domain: "Marketing Processing",
    description: "CurrencyPurchaseHasFailed error",
  },
  SHOW_CURRENCY_PURCHASE_CONFIRMATION_ERROR: {
    errorId: 6152,
    severity: 4,
    domain: "Marketing Processing",
    description: "ShowCurrencyPurchaseConfirmation error",
  },
  SHOW_CURRENCY_PURCHASE_FAIL_POPUP_ERROR: {
    errorId: 6153,
    severity: 4,
    domain: "Marketing Processing",
    description: "ShowCurrencyPurchaseFailPopup error",
  },
  PROCESS_FEATURE_SHOOTING_META_ITEM_ERROR: {
    errorId: 6154,
    severity: 4,
    domain: "Marketing Processing",
    description: "ProcessFeatureShootingMetaItem error",
  },
  SKU_DONT_SUPPORT: {
    errorId: 10032,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler doesn't support skuId",
  },
  SKU_PATH_IS_EMPTY: {
    errorId: 10033,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler path is empty",
  },
  ICON_DOWNLOAD_FAIL: {
    errorId: 10034,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler download asset fail",
  },
  SKU_REQUEST_SUCCESS: {
    errorId: 10035,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler request success",
  },
  SKU_REQUEST_FAIL_ALL_RETRY: {
    errorId: 10036,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler request fail all retry",
  },
  SAVE_IN_FILE_ERROR: {
    errorId: 10037,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler save fail",
  },
  LOAD_FROM_FILE_ERROR: {
    errorId: 10038,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler load fail",
  },
  ASSET_MANAGER_REQUEST_FIRST_ALL_RETRY: {
    errorId: 10039,
    severity: 2,
    domain: "SKU Handler",
    description: "Asset Manager request first all retry",
  },
  ASSET_MANAGER_REQUEST_SUCCESS: {
    errorId: 10040,
    severity: 2,
    domain: "SKU Handler",
    description: "Asset Manager request success",
  },
  ICONS_RELOAD_FAIL: {
    errorId: 10041,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler reload asset fail",
  },
  SKU_REQUEST_FAIL_FIRST: {
    errorId: 10042,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler request fail first",
  },
  ASSET_MANAGER_REQUEST_FAIL_FIRST: {
    errorId: 10043,
    severity: 2,
    domain: "SKU Handler",
    description: "Asset Manager request fail first",
  },
  SKU_CONFIG_RECEIVED_GO_TO_ASSET_SERVICE: {
    errorId: 10044,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler received config and go to asset service",
  },
  ASSET_SERVICE_CONFIG_RECEIVED_START_DOWNLOAD: {
    errorId: 10045,
    severity: 2,
    domain: "SKU Handler",
    description: "Asset service config received start download icons",
  },
  LOAD_ICON_TIME: {
    errorId: 10046,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler load icon time",
  },
  SKU_REQUEST_V2_SUCCESS: {
    errorId: 10047,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler request V2 success",
  },
  SKU_REQUEST_V2_FAIL_ALL_RETRY: {
    errorId: 10048,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler request V2 fail all retry",
  },
  SKU_REQUEST_V2_FAIL_FIRST: {
    errorId: 10049,
    severity: 2,
    domain: "SKU Handler",
    description: "SKU Handler request V2 fail first",
  },
} as const satisfies ErrorEvents;
