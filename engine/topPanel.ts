import type { Handle, Vector } from "./values";

/** The bar above the lobby and above every game. Times are in seconds, positions are those on the screen. */
export interface TopPanelOperations {
  /** Null while there is no top panel. */
  JsTopPanelGet(): Handle | null;
  /** Leaves the open game; `origin` is a member of the client's `eComeBackToLobby`. */
  JsTopPanelComeBackToLobby(origin: number): void;
  /** The bar's layout. */
  JsTopPanelGetSpritePhotoshop(panel: Handle): Handle | null;

  // Balances

  /** Counts the shown credits up by `value`. */
  jsTopPanelChangeCreditValueOn(
    panel: Handle,
    value: number,
    time: number,
    waitTime: number,
    withUpdateBalanceAnimation: boolean,
  ): void;
  /** Counts the shown credits up or down to `value`. */
  jsTopPanel_ChangeCreditValue(
    panel: Handle,
    value: number,
    time: number,
    waitTime: number,
    withUpdateBalanceAnimation: boolean,
  ): void;
  /** The number that the label counts to. */
  JsTopPanel_GetCreditsLabelLastNum(panel: Handle): number;
  /** The number that the label shows now. */
  JsTopPanel_GetCreditsLabelNum(panel: Handle): number;
  JsTopPanel_CreditsLabelSetNum(panel: Handle, value: number): unknown;
  JSTopPanel_GetBalanceCoinPosition(panel: Handle): Vector;
  JSTopPanel_GetBalanceGemPosition?(panel: Handle): Vector;

  // Level and experience

  JsTopPanelLockLevelBar(panel: Handle, state: boolean): void;
  JsTopPanel_ShowLevelBar(panel: Handle, show: boolean): void;
  JsTopPanel_InitLevelBar(panel: Handle): void;
  JsTopPanel_SetLevelNumber(panel: Handle, level: number): void;
  JsTopPanel_RefreshExpBar(
    panel: Handle,
    isStars: boolean,
    isMoneyRefresh: boolean,
    checkForLevelUp: boolean,
    forceImmediateUpdate: boolean,
  ): void;
  JsTopPanel_ShowXpPromotionPopUp(panel: Handle): void;
  JsTopPanel_GetStarGlobalPosition(panel: Handle): Vector;
  JsTopPanel_GetStarPlayer(panel: Handle): Handle | null;

  // What drops down from the bar, one thing at a time

  JsTopPanel_ShowLevelUpDropdown(panel: Handle, level: number, total: number, maxBet: number, points: number): void;
  JsTopPanel_ShowXPDropDownWithRedTimer(panel: Handle): void;
  JsTopPanel_SetDropdownsOffset(panel: Handle, offset: number): void;
  JsTopPanel_AddDropdownOperation(panel: Handle, operation: Handle): void;
  JsTopPanel_GetDropDownPanelsLayer(panel: Handle): Handle | null;

  // The menu and its button

  /** The engine's node of the menu. */
  JsTopPanel_GetMiniSettings(panel: Handle): Handle | null;
  JsTopPanel_MiniSettingsPressed(panel: Handle): void;
  JsTopPanel_IsMiniSettingsShow(panel: Handle): boolean;
  JsTopPanel_CloseMiniSettings(panel: Handle, fastClose: boolean): void;
  JsTopPanel_SetActiveMiniSettingsBnt(panel: Handle, isActive: boolean, applyToMiniSettings: boolean): void;
  /** Calls back once, when the menu has opened or closed the next time. */
  JsTopPanel_SetOnMSTransformedDisposableHandler(panel: Handle, listener: Handle, callback: () => void): void;
  JsTopPanel_GetSettingsGlobalPosition(panel: Handle): Vector;

  // Buttons, blink, inbox

  JsTopPanelSetLobbyButtonState(panel: Handle, state: boolean): void;
  JsTopPanelSetIsLogoButtonLocked(panel: Handle, locked: boolean): void;
  JsTopPanel_GetLobbyButtonList(panel: Handle): Handle[] | null;
  JsTopPanelStopBlik(panel: Handle): void;
  JsTopPanelCheckBlikStatus(panel: Handle): void;
  /** `typeButton` is a member of the client's `TypeBuyButton`. */
  JsTopPanel_InitBuyButton(panel: Handle, typeButton: number): void;
  JsTopPanel_OnButtonPOPressed(panel: Handle): void;
  JSTopPanel_CloseBuyCoinsPopup(panel: Handle): void;
  JsTopPanel_SetRollingOfferTimer(panel: Handle, time: number): void;
  JsTopPanel_SetActiveClubs(panel: Handle, isActive: boolean): void;
  JsTopPanel_RefreshInboxIndicator(panel: Handle): void;
  JsTopPanel_GetNewMailNotification(panel: Handle): Handle | null;
  /** `notification` is the JSON text of a record with the message, its icon and its background. */
  JsTopPanel_ShowMailAnimation(panel: Handle, notification: string): void;

  // Widgets of features

  JsTopPanel_GetLayerWithFeature(panel: Handle): Handle | null;
  JSTopPanel_OnCustomFeatureWidgetAdded(panel: Handle): void;
  JSTopPanel_OnCustomFeatureWidgetRemoved(panel: Handle): void;
  JsTopPanelSetMicroWidgetDrawLayer(panel: Handle, sprite: Handle): void;
  JsTopPanelResetMicroWidgetDrawLayer(panel: Handle): void;
  JsTopPanelRemoveMicroWidget(panel: Handle): void;
}
