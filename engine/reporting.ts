/** The names of the analytics ids; their numbers are the engine's. */
export const analyticsIds = {
  /** What an event is about. */
  eEventEntityId: [
    "eEEId_Monitoring",
    "eEEId_KezOffer",
    "eEEId_offer",
    "eEEid_InboxOfferPurchase",
    "eEEid_GloomdexPO",
    "eEEid_QDPO",
    "eEEid_SecondCurrency",
  ],
  /** Buttons, tooltips and popups. */
  UIComponentID: [
    "eID_GloomdexPO_BuyPacks_button",
    "eID_GloomdexPO_CardDeals_button",
    "eID_GloomdexPO_CollectMoreTooltip",
    "eID_GloomdexPO_DisabledCards_button",
    "eID_GloomdexPO_Promo_popup",
    "eID_QDPO_Disabled_Pack",
    "eID_QDPO_RMD_Pack",
    "eID_SecondCurrency_TopPanelBalance",
  ],
  /** What happened, such as a tap or a purchase. */
  eEventEntityAction: [
    "eEEA_Accepted",
    "eEEA_Acquired",
    "eEEA_Displayed",
    "eEEA_Hidden",
    "eEEA_Purchase",
    "eEEA_Rejected",
    "eEEA_Removed",
    "eEEA_Selected",
    "eEEA_Skipped",
    "eEEA_Tapped",
  ],
  /** What happens with the promotion popups after a login, after collecting, and on the way back to the lobby. */
  eAppAction: [
    "eAA_login_popup_impression",
    "eAA_Login_popup_click_through",
    "eAA_Login_popup_deeplink_clicked",
    "eAA_Login_popup_purchase_reject",
    "eAA_Login_popup_reject",
    "eAA_Login_purchase_successful",
    "eAA_second_login_popup_impression",
    "eAA_second_Login_popup_deeplink_clicked",
    "eAA_second_Login_popup_purchase_reject",
    "eAA_second_Login_popup_reject",
    "eAA_second_Login_purchase_successful",
    "eAA_third_login_popup_impression",
    "eAA_third_Login_popup_deeplink_clicked",
    "eAA_third_Login_popup_purchase_reject",
    "eAA_third_Login_popup_reject",
    "eAA_third_Login_purchase_successful",
    "eAA_fourth_login_popup_impression",
    "eAA_fourth_Login_popup_deeplink_clicked",
    "eAA_fourth_Login_popup_purchase_reject",
    "eAA_fourth_Login_popup_reject",
    "eAA_fourth_Login_purchase_successful",
    "eAA_fifth_login_popup_impression",
    "eAA_fifth_Login_popup_deeplink_clicked",
    "eAA_fifth_Login_popup_purchase_reject",
    "eAA_fifth_Login_popup_reject",
    "eAA_fifth_Login_purchase_successful",
    "eAA_collect_popup_impression",
    "eAA_Collect_popup_click_through",
    "eAA_Collect_popup_deeplink_clicked",
    "eAA_Collect_popup_purchase_reject",
    "eAA_Collect_popup_reject",
    "eAA_Collect_purchase_successful",
    "eAA_Back_to_lobby_impression",
    "eAA_Back_to_lobby_click_through",
    "eAA_Back_to_lobby_deeplink_clicked",
    "eAA_Back_to_lobby_purchase_reject",
    "eAA_Back_to_lobby_purchase_successful",
    "eAA_Back_to_lobby_reject",
  ],
  /** What happens with the promotion popup in a game, which opens when the player runs out of coins. */
  eGameEvent: [
    "eGE_Low_balance_popup_impression",
    "eGE_Low_balance_popup_click_through",
    "eGE_Low_balance_deeplink_clicked",
    "eGE_Low_balance_purchase_reject",
    "eGE_Low_balance_purchase_successful",
    "eGE_Low_balance_reject",
  ],
} as const;

/** The ids by name, one record for each set. */
export type AnalyticsIds = {
  [Set in keyof typeof analyticsIds]: Record<(typeof analyticsIds)[Set][number], number>;
};

/** Error events and analytics. Reports are sent and forgotten. */
export interface ReportingOperations {
  eErrorSeverity: Record<"eErrS_info" | "eErrS_warning" | "eErrS_error" | "eErrS_fatal", number>;

  /** Writes the engine's ids into these records. */
  JsFillRequestEnums(
    eEventEntityId: AnalyticsIds["eEventEntityId"],
    UIComponentID: AnalyticsIds["UIComponentID"],
    eEventEntityAction: AnalyticsIds["eEventEntityAction"],
    eAppAction: AnalyticsIds["eAppAction"],
    eGameEvent: AnalyticsIds["eGameEvent"],
  ): void;
  JsGetPlatformId(): number;

  JsSendYwtErrorExtended(
    errorId: number,
    severity: number,
    description: string,
    domain: string,
    message: unknown,
  ): void;
  JsSendYwtError(errorId: number, message: string, severity: number, sendJustErrorMessage: boolean): void;
  JsSendEventEntity(entityId: number, actionId: number, data: string): void;
  JsSendEventEntityWithCheckMonitoring(entityId: number, actionId: number, data: string): void;
  JsReportCustomEvent(serviceType: string, body: string): void;
  JsSendAppEvent(eAppActionId: number, fileName: string, deeplink: string): void;
  JsSendGameEvent(gameId: number, gameActionId: number, fileName: string, deeplink: string): void;
}
