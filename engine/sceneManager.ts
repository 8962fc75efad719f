import type { ClientObject } from "./client";
import type { Handle, Vector } from "./values";

/** The root scene manager: popups, widget layers, game scenes, orientation, keyboard. */
export interface SceneManagerOperations {
  /** What happens to the scenes below a popup. */
  State_to_Touches: number;
  State_to_Pause: number;
  State_to_none: number;
  eDisplayPriority_Default: number;
  eDisplayPriority_Normal: number;
  eDisplayPriority_Replace: number;
  POPUP_LEVEL__NORMAL: number;
  POPUP_LEVEL__HI: number;
  POPUP_LEVEL__EXTRAHI: number;
  /** The states of the store. */
  eNewCashierState: Record<"eNCS_NotActive" | "eNCS_Initialization" | "eNCS_Active" | "eNCS_Disabled", number>;

  JsCasinoSceneManagerGet(): Handle;
  JsCasinoSceneManagerAddFriendsPermissionPopup(): void;

  JsCasinoSceneManagerAddPopUp(
    manager: Handle,
    popup: Handle,
    belowScenesState: number,
    priority: number,
    level: number,
  ): void;
  JsCasinoSceneManagerDeletePopUp(manager: Handle, popup: Handle): void;
  JsCasinoSceneManagerIsAnyPopUpOnScreen(manager: Handle): boolean;
  JsCasinoSceneManagerAddPopUpBuyCoins(manager: Handle, origin: string): void;
  JsCasinoSceneManagerSetChooseGame(manager: Handle, chooseGame: Handle, priority: number): void;
  /** The listener arrives as the client object itself, not as its handle. */
  JsCasinoSceneManagerSetOnGotFriendsPermissionHadler(
    manager: Handle,
    listener: ClientObject,
    callback: () => void,
  ): void;
  JsCasinoSceneManagerShowRateUsHandler(manager: Handle): void;
  JsCasinoSceneManagerShowRateUsPopUpLater(manager: Handle): void;
  JsCasinoSceneManagerShowNoCashierError(manager: Handle): void;
  JsCasinoSceneManagerOpenContactUsSupport(manager: Handle): void;

  JsCasinoSceneManagerLoadGameScene(
    manager: Handle,
    loader: Handle | null,
    isResetScenes: boolean,
    call_CheckFinishedSuperFS_OnGameLoaded: boolean,
  ): void;
  JsCasinoSceneManagerRemoveScene(manager: Handle, scene: Handle): void;
  JsCasinoSceneManagerIsTopSceneGameSceneOrLobby(manager: Handle): boolean;
  JsCasinoSceneManagerGetLoader(manager: Handle): Handle | null;
  JsCasinoSceneManagerStartBonusGame(manager: Handle): void;
  JsCasinoSceneManagerOnFreeSpinsComplete(manager: Handle): void;
  JsCasinoSceneManagerSetIsSpecialBonusGameFinished(manager: Handle, isFinished: boolean): void;
  JsCasinoSceneManagerLaunchGameFromDeeplink(manager: Handle, gameId: number): void;
  JsCasinoSceneManagerAddGameToLastPlayedGamesList(
    manager: Handle,
    gameId: number,
    showEvenIfGameIsHidden: boolean,
  ): void;
  JsCasinoSceneManagerGetLastPlayedGamesList(manager: Handle): number[];

  JsCasinoSceneManagerGetWidgetSceneManager(manager: Handle): Handle | null;
  JsCasinoSceneManagerGetWidgetSceneUnderPopUp(manager: Handle): Handle | null;
  JsCasinoSceneManagerGetWidgetSceneAbovePopUp(manager: Handle): Handle | null;
  JsCasinoSceneManagerGetWidgetSceneForFx(manager: Handle): Handle | null;
  JsCasinoSceneManagerPlaceWidgetUnderPopUps(manager: Handle, widget: Handle, priority: number): void;
  JsCasinoSceneManagerPlaceWidgetAbovePopUps(manager: Handle, widget: Handle, priority: number): void;
  JsCasinoSceneManagerSetEnableWidgetScene(manager: Handle, enabled: boolean): void;

  JsCasinoSceneManagerIsLandscapeOrientation(manager: Handle): boolean;
  JsCasinoSceneManagerIsChangeOrientationProcessActive(manager: Handle): boolean;
  JsCasinoSceneManagerIsWebVertical(manager: Handle): boolean;
  JsCasinoSceneManagerSetEndChangeOrientationHandler(manager: Handle, listener: Handle, callback: () => void): void;
  JsCasinoSceneManagerGetKeyboardSize(manager: Handle): Vector;
  JsCasinoSceneManagerSetKeyboardShowHandler(manager: Handle, listener: Handle, callback: () => void): void;
  JsCasinoSceneManagerSetKeyboardHideHandler(manager: Handle, listener: Handle, callback: () => void): void;
  JsCasinoSceneManagerSetSpacebarLock(manager: Handle, locked: boolean): void;
  JsCasinoSceneManagerSetBackButtonLock(manager: Handle, locked: boolean): void;

  JsCasinoSceneManagerSetNewCashierState(manager: Handle, state: number): void;
  JsCasinoSceneManagerGetNewCashierState(manager: Handle): number;
  JsCasinoSceneManagerUpdateUserInfo(manager: Handle): void;
  JsCasinoSceneManagerPlayLobbyBackgroundSound(manager: Handle, filePath?: string): void;
  JsCasinoSceneManagerDeleteLobbyBackgroundSound(manager: Handle): void;
  JsCasinoSceneManagerCreateFacebookShareImage(manager: Handle, params: string): void;
  /** Raises the event on the manager in the next frame. */
  JsCasinoSceneManagerPostEventNotification(manager: Handle, eventId: number): void;
  /** Raises the event on the manager at once. */
  JsCasinoSceneManagerSendEventNotification(manager: Handle, eventId: number): void;
}
