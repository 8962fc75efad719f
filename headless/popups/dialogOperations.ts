import type { Vector } from "#engine";
import type { DialogOperations } from "#engine/dialog";
import type { GamePackage } from "../downloads/GamePackage";
import { alive, type EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import {
  type ChooseGamePopup,
  Dialogs,
  DownloadPopup,
  ErrorAction,
  ErrorPopup,
  GiftErrorPopup,
  LoginPopup,
  MessagePopup,
  WebViewPopup,
} from "./dialogs";
import { EnginePopup } from "./EnginePopup";
import { LoadingActivity } from "./LoadingActivity";
import { PopupQueue } from "./PopupQueue";

const PAGE_SIZE: Vector = [1000, 600];

export function dialogOperations(world: World): DialogOperations {
  const dialogs = world.get(Dialogs);
  const queue = world.get(PopupQueue);
  const loading = world.get(LoadingActivity);

  return {
    eErrorType: {
      eET_connection: 0,
      eET_somethingWrong: 1,
      eET_XPPromo: 2,
      eET_FacebookConnectInvalidCredential: 3,
      eET_inboxAchievementError: 4,
      eET_giftErrorClaimed: 5,
      eET_giftAlreadyClaimed: 6,
    },
    eErrorAction: { eEA_returnToLoading: ErrorAction.returnToLoading, eEA_doNothing: ErrorAction.doNothing },
    eMSG_TYPE: { eMT_ARE_YOU_SURE: 0, eMT_CHOOSE: 1 },
    eMSG_PARAMS: { eMP_OKCANCEL: 1 },
    ErrorTipe_t: { ET_CLAIM_ERROR: 0, ET_CLAIM_ERROR_BONUS_IN_PROGRESS: 1 },

    JsPopUpError_AddPopUp: (type, backPause, action, message, title, isReported) => {
      const popup = Object.assign(new ErrorPopup(world), { type, action, message, title, isReported });
      dialogs.showError(popup, backPause);
      return popup;
    },
    JsPopUpFbLimitedLogin: () => new EnginePopup(world),
    JsPopUpInternetConnection: () => new EnginePopup(world),

    JsPopUpMsg: (title, message, type, _flags, confirmText, cancelText) => {
      const popup = Object.assign(new MessagePopup(world), { title, message, type });
      popup.confirmText = confirmText || popup.confirmText;
      popup.cancelText = cancelText || popup.cancelText;
      return popup;
    },
    JsPopUpMsg_SetOnConfirmHandler: (popup: MessagePopup, listener: EngineObject, callback) =>
      popup.onConfirm.add(listener, callback),
    JsPopUpMsg_SetOnCancelHandler: (popup: MessagePopup, listener: EngineObject, callback) =>
      popup.onCancel.add(listener, callback),
    JsPopUpMessage: (title, message, removeCancelBtn) =>
      Object.assign(new MessagePopup(world), { title, message, hasCancelButton: !removeCancelBtn }),
    JsPopUpMessage_ShowPopUpFacebookDisabled: () => dialogs.showFacebookDisabled(),

    JsPopUpDownloadProgress: (game: GamePackage) => Object.assign(new DownloadPopup(world), { game }),
    JsPopUpDownloadProgress_SetHandlerGameIsReady: (popup: DownloadPopup, listener: EngineObject, callback) =>
      popup.onReady.add(listener, callback),
    JsPopUpDownloadProgress_SetAutoStart: (popup: DownloadPopup, value) => {
      popup.startsGame = value;
    },

    JsChooseGame: (giftId) => dialogs.newChooseGame(giftId),
    JsChooseGame_Get: () => alive(dialogs.chooseGame),
    JsChooseGameGetSelectedGame: (popup: ChooseGamePopup) => popup.selectedGame,
    JsChooseGameSetCloseOnPress: (popup: ChooseGamePopup, closeOnPress) => {
      popup.closesOnPress = closeOnPress;
    },
    JsPopUpGiftErrorFlow: (type) => Object.assign(new GiftErrorPopup(world), { type }),
    JsLoginPopUp: (isGuest) => Object.assign(new LoginPopup(world), { isGuest }),

    JsCoinsMovingToWalletGet: () => dialogs.coinsMovingToWallet(),

    JsWebViewPopup: (usesAllSpace, jsCode) => {
      const popup = Object.assign(new WebViewPopup(world), { jsCode });
      popup.page.extent = usesAllSpace ? [...world.root.size] : PAGE_SIZE;
      return popup;
    },
    JsWebViewPopup_SetTitle: (popup: WebViewPopup, title) => {
      popup.title = title;
    },
    JsWebViewPopup_OpenLink: (popup: WebViewPopup, link) => popup.openLink(link),
    JsWebViewPopup_SetOnEndLoadUrl: (popup: WebViewPopup, listener: EngineObject, callback) =>
      popup.page.onLoad.add(listener, callback),
    JsWebViewPopup_GetCurrentUrl: (popup: WebViewPopup) => popup.page.url,
    JsWebViewPopup_OnClose: (popup: WebViewPopup) => popup.close(),

    JsPopUpManager_AddLoadingActivity: () => loading.add(),
    JsPopUpManager_RemoveLoadingActivity: () => loading.remove(),
    JsPopUpManager_CloseAllPopups: () => queue.closeAll(),
    JsPopUpManager_HasAnyPopUp: () => queue.top !== null,

    // The animation is not drawn, and credits nothing.
    JsCoinsMovingToWalletSetChangeMoney: () => {},
  };
}
