import type { Handle } from "./values";

/** The engine's standard dialogs, and operations for all popups together. */
export interface DialogOperations {
  /** The kinds of error popup. */
  eErrorType: {
    eET_connection: number;
    eET_somethingWrong: number;
    eET_XPPromo: number;
    eET_FacebookConnectInvalidCredential: number;
    eET_inboxAchievementError: number;
    eET_giftErrorClaimed: number;
    eET_giftAlreadyClaimed: number;
  };
  /** What follows once the player has closed an error popup. */
  eErrorAction: { eEA_returnToLoading: number; eEA_doNothing: number };
  /** The look of a message box, and its buttons. */
  eMSG_TYPE: { eMT_ARE_YOU_SURE: number; eMT_CHOOSE: number };
  eMSG_PARAMS: { eMP_OKCANCEL: number };
  ErrorTipe_t: { ET_CLAIM_ERROR: number; ET_CLAIM_ERROR_BONUS_IN_PROGRESS: number };

  /** Makes the popup and queues it. */
  JsPopUpError_AddPopUp(
    errorType: number,
    backPause: number,
    action: number,
    errorMsg: string,
    titleText: string,
    sendYWT: boolean,
  ): Handle | null;
  JsPopUpFbLimitedLogin(): Handle;
  JsPopUpInternetConnection(callType: number): Handle;

  JsPopUpMsg(
    title: string,
    message: string,
    type: number,
    flags: number,
    confirmText: string,
    cancelText: string,
  ): Handle;
  JsPopUpMsg_SetOnConfirmHandler(popup: Handle, listener: Handle, callback: () => void): void;
  JsPopUpMsg_SetOnCancelHandler(popup: Handle, listener: Handle, callback: () => void): void;
  JsPopUpMessage(title: string, message: string, removeCancelBtn: boolean): Handle;
  JsPopUpMessage_ShowPopUpFacebookDisabled(): boolean;

  JsPopUpDownloadProgress(loadGame: Handle): Handle;
  JsPopUpDownloadProgress_SetHandlerGameIsReady(popup: Handle, listener: Handle, callback: () => void): void;
  JsPopUpDownloadProgress_SetAutoStart(popup: Handle, value: boolean): void;

  /** A popup in which the player picks the game that a gift is for. */
  JsChooseGame(giftId: unknown): Handle;
  JsChooseGame_Get(): Handle | null;
  JsChooseGameGetSelectedGame(popup: Handle): number;
  JsChooseGameSetCloseOnPress(popup: Handle, closeOnPress: boolean): void;
  JsPopUpGiftErrorFlow(type: number): Handle;
  JsLoginPopUp(isGuest: boolean): Handle;

  JsCoinsMovingToWalletGet(): Handle | null;
  JsCoinsMovingToWalletSetChangeMoney(animation: Handle, state: boolean): void;

  JsWebViewPopup(useAllSpace: boolean, jsCode: string): Handle;
  JsWebViewPopup_SetTitle(popup: Handle, title: string): void;
  JsWebViewPopup_OpenLink(popup: Handle, link: string): void;
  JsWebViewPopup_SetOnEndLoadUrl(popup: Handle, listener: Handle, callback: () => void): void;
  JsWebViewPopup_GetCurrentUrl(popup: Handle): string;
  JsWebViewPopup_OnClose(popup: Handle): void;

  JsPopUpManager_AddLoadingActivity(): void;
  JsPopUpManager_RemoveLoadingActivity(): void;
  JsPopUpManager_CloseAllPopups(): void;
  JsPopUpManager_HasAnyPopUp(): boolean;
}
