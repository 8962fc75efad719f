import {
  PromoTriggerGloomdexTracking,
  PromoTriggerLowBalanceTracking,
  PromoTriggerTracking,
} from "#Common/Promo/Tracking/PromoTriggerTracking";
import {
  CURRENCY_ID_CRYSTALS,
  CURRENCY_ID_FREE,
  CURRENCY_ID_FREE_AD_CURRENCY,
  CURRENCY_ID_ZYPHOR,
} from "#Common/Purchases/CurrencyIds";
import { eAppAction, eGameEvent } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import { SC_FEATURE_NAME } from "#Features/FMMProtocols/SecondCurrencyProtocol";

type Moment =
  | "trackOpenPopup"
  | "trackClosePopup"
  | "trackPurchaseSuccess"
  | "trackPurchaseReject"
  | "trackDeeplinkClick"
  | "trackBuyClick";

/** Reports the life of a promotion popup under the trigger that has shown it. Most triggers have no reports. */
export class PromoTrackingImplementation {
  readonly triggerTrackingImplementation: ReadonlyMap<number, PromoTriggerTracking>;
  /** The names of the currencies in reports. */
  readonly currencyMap: ReadonlyMap<number, string> = new Map([
    [CURRENCY_ID_CRYSTALS, SC_FEATURE_NAME],
    [CURRENCY_ID_FREE, "freeCurrency"],
    [CURRENCY_ID_FREE_AD_CURRENCY, "freeCurrency"],
    [CURRENCY_ID_ZYPHOR, "Zyphor Tokens"],
  ]);

  constructor() {
    const { ePromoTrigger } = engine;
    this.triggerTrackingImplementation = new Map([
      [
        ePromoTrigger.ePT_Login,
        new PromoTriggerTracking(
          eAppAction.eAA_login_popup_impression,
          eAppAction.eAA_Login_popup_reject,
          eAppAction.eAA_Login_purchase_successful,
          eAppAction.eAA_Login_popup_purchase_reject,
          eAppAction.eAA_Login_popup_deeplink_clicked,
          eAppAction.eAA_Login_popup_click_through,
        ),
      ],
      [
        ePromoTrigger.ePT_second_login,
        new PromoTriggerTracking(
          eAppAction.eAA_second_login_popup_impression,
          eAppAction.eAA_second_Login_popup_reject,
          eAppAction.eAA_second_Login_purchase_successful,
          eAppAction.eAA_second_Login_popup_purchase_reject,
          eAppAction.eAA_second_Login_popup_deeplink_clicked,
        ),
      ],
      [
        ePromoTrigger.ePT_ThirdLoginPopUp,
        new PromoTriggerTracking(
          eAppAction.eAA_third_login_popup_impression,
          eAppAction.eAA_third_Login_popup_reject,
          eAppAction.eAA_third_Login_purchase_successful,
          eAppAction.eAA_third_Login_popup_purchase_reject,
          eAppAction.eAA_third_Login_popup_deeplink_clicked,
        ),
      ],
      [
        ePromoTrigger.ePT_FourthLoginPopUp,
        new PromoTriggerTracking(
          eAppAction.eAA_fourth_login_popup_impression,
          eAppAction.eAA_fourth_Login_popup_reject,
          eAppAction.eAA_fourth_Login_purchase_successful,
          eAppAction.eAA_fourth_Login_popup_purchase_reject,
          eAppAction.eAA_fourth_Login_popup_deeplink_clicked,
        ),
      ],
      [
        ePromoTrigger.ePT_FifthLoginPopUp,
        new PromoTriggerTracking(
          eAppAction.eAA_fifth_login_popup_impression,
          eAppAction.eAA_fifth_Login_popup_reject,
          eAppAction.eAA_fifth_Login_purchase_successful,
          eAppAction.eAA_fifth_Login_popup_purchase_reject,
          eAppAction.eAA_fifth_Login_popup_deeplink_clicked,
        ),
      ],
      [
        ePromoTrigger.ePT_ColectHourly,
        new PromoTriggerTracking(
          eAppAction.eAA_collect_popup_impression,
          eAppAction.eAA_Collect_popup_reject,
          eAppAction.eAA_Collect_purchase_successful,
          eAppAction.eAA_Collect_popup_purchase_reject,
          eAppAction.eAA_Collect_popup_deeplink_clicked,
          eAppAction.eAA_Collect_popup_click_through,
        ),
      ],
      [
        ePromoTrigger.ePT_back_to_lobby,
        new PromoTriggerTracking(
          eAppAction.eAA_Back_to_lobby_impression,
          eAppAction.eAA_Back_to_lobby_reject,
          eAppAction.eAA_Back_to_lobby_purchase_successful,
          eAppAction.eAA_Back_to_lobby_purchase_reject,
          eAppAction.eAA_Back_to_lobby_deeplink_clicked,
          eAppAction.eAA_Back_to_lobby_click_through,
        ),
      ],
      [
        ePromoTrigger.ePT_LowBallance,
        new PromoTriggerLowBalanceTracking(
          eGameEvent.eGE_Low_balance_popup_impression,
          eGameEvent.eGE_Low_balance_reject,
          eGameEvent.eGE_Low_balance_purchase_successful,
          eGameEvent.eGE_Low_balance_purchase_reject,
          eGameEvent.eGE_Low_balance_deeplink_clicked,
          eGameEvent.eGE_Low_balance_popup_click_through,
        ),
      ],
      [ePromoTrigger.ePT_Gloomdex, new PromoTriggerGloomdexTracking()],
    ]);
  }

  trackOpenPopup(triggerId: number, fileName: string) {
    this.trackPromoTrigger(triggerId, fileName, "trackOpenPopup");
  }

  trackClosePopup(triggerId: number, fileName: string) {
    this.trackPromoTrigger(triggerId, fileName, "trackClosePopup");
  }

  trackPurchaseSuccess(triggerId: number, fileName: string) {
    this.trackPromoTrigger(triggerId, fileName, "trackPurchaseSuccess");
  }

  trackPurchaseReject(triggerId: number, fileName: string) {
    this.trackPromoTrigger(triggerId, fileName, "trackPurchaseReject");
  }

  trackDeeplinkClick(triggerId: number, fileName: string, deeplinkData: object) {
    this.trackPromoTrigger(triggerId, fileName, "trackDeeplinkClick", JSON.stringify(deeplinkData));
  }

  trackBuyClick(triggerId: number, fileName: string) {
    this.trackPromoTrigger(triggerId, fileName, "trackBuyClick");
  }

  trackPromoTrigger(triggerId: number, fileName: string, methodName: Moment, deeplink = "") {
    this.triggerTrackingImplementation.get(triggerId)?.[methodName](fileName, deeplink);
  }
}
