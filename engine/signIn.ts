import type { Handle } from "./values";

/** The accounts of other services that a player can sign in with, and the platform's achievements. */
export interface SignInOperations {
  JsAppleSignInManager_IsEnabled(): boolean;
  JsAppleSignInManager_Login(sender: Handle): void;
  JsAppleSignInManager_Logout(): void;
  JsAppleSignInManager_SetOnLoginFinished(listener: Handle, callback: () => void): void;
  JsAppleSignInManager_SetOnLogoutFinished(listener: Handle, callback: () => void): void;
  JsAppleSignInManager_IsConnected(): boolean;

  JsFBPermissionsHandler_CheckFacebookHasPermission(permission: string, reaskPermission: boolean): boolean;
  JsFacebookLoginFlow_Start(callback: () => void): void;
  JsFacebookLoginFlow_Reset(): void;

  /** Opens the sign-in popup, and calls back when that has closed. */
  JsLumbrixManager_LogIn(callback: () => void): void;
  JsLumbrixManager_IsConnected(): boolean;
  JsLumbrixManager_IsEnabled(): boolean;
  JsLumbrixManager_IsUserPresent(): boolean;
  JsLumbrixManager_IsActiveIdentity(): boolean;
  /** 0: signed in, 1: closed by the player, anything else: a failure. */
  JsLumbrixManager_GetPopupCloseReason(): number;

  JsAchievementsManager(): Handle;
  JsAchievementsManager_Get(): Handle | null;
  /** Asks for the permission to send notifications; one of the two callbacks follows. */
  JsAchievementsManager_OnClaimPressed(manager: Handle, callback: () => void, callbackFail: () => void): void;
  JsAchievementsManager_GetRemoteNotificationsRequested(manager: Handle): boolean;

  // Only where the platform has this service.
  JsGooglePlayGamesManager_SubmitStatAlbumCompleted?(count: number): void;
  JsGooglePlayGamesManager_SubmitStatDailyGiftClaimed?(count: number): void;
  JsGooglePlayGamesManager_SubmitStatUlvistraCompleted?(count: number): void;
  JsGooglePlayGamesManager_SubmitStatDailyMissionCompleted?(count: number): void;
  JsGooglePlayGamesManager_SubmitStatTolvennaCompleted?(count: number): void;
  JsGooglePlayGamesManager_SubmitStatScrimletCompleted?(count: number): void;
  JsGooglePlayGamesManager_UnlockAchievement?(achievementKey: string): void;
  JsGooglePlayGamesManager_IncrementAchievement?(achievementKey: string, steps: number): void;
}
