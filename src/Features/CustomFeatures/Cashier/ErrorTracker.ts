import type { ErrorEvent } from "#Common/Requests/CommonEventErrors";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";

const error = (errorId: number, severity: number, description: string): ErrorEvent =>
  Object.freeze({ errorId, severity, description, domain: "Cashier" });

/** The errors that the store reports. A purchase that is cancelled or deferred counts as one, too. */
export const CashierEventErrors = Object.freeze({
  COIN_PAGE_PP_FAILED: error(11600, 3, "Coin page PP failed"),
  GEM_PAGE_PP_FAILED: error(11601, 3, "Gem page PP failed"),
  ASSETS_LOADING_FAILED: error(11602, 3, "Assets loading failed"),
  GENERAL_CONFIG_FORMAT_ERROR: error(11603, 4, "General config format error"),
  PAGE_PP_REFRESH_FAILED: error(11604, 3, "Page PP refresh failed"),
  COIN_PAGE_PP_REFRESH_ON_MAINSCREEN_FAILED: error(11605, 3, "Coin page PP refresh on main screen failed"),
  GEM_PAGE_PP_REFRESH_ON_MAINSCREEN_FAILED: error(11606, 3, "Gem page PP refresh on main screen failed"),
  MAIN_SCREEN_INIT_ERROR: error(11607, 5, "Main screen init error"),
  PURCHASE_CANCELED: error(11608, 2, "Purchase canceled"),
  PURCHASE_DEFERRED: error(11609, 2, "Purchase deferred"),
  PURCHASE_FAILED: error(11610, 4, "Purchase failed"),
  TLPO_ON_MAINSCREEN_FAILED: error(11611, 3, "Tlpo on main screen failed"),
  LOADED_ASSETS_ARE_BROKEN: error(11612, 4, "Loaded assets are broken"),
});

type ErrorKey = keyof typeof CashierEventErrors;

/** Returns the name of an error in `CashierEventErrors`; undefined for any other record, even an equal one. */
export function getErrorKey(error: ErrorEvent): ErrorKey | undefined {
  return (Object.keys(CashierEventErrors) as ErrorKey[]).find((key) => CashierEventErrors[key] === error);
}

/** The one way in which the store reports errors. */
export class ErrorTracker {
  static send(error: ErrorEvent, message: unknown = "") {
    SendErrorYWTExtended(CashierEventErrors, getErrorKey(error)!, message);
  }
}
