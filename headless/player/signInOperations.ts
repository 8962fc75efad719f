/*
 * Connects the client to the sign-in pages and to the permission for notifications. Signing in and
 * claiming answer through callbacks or handlers a second later, while the questions read the
 * present state. The logins for Facebook and Lumbrix are kept in the player's account, the one for
 * Apple in `SignIn`.
 */
import type { SignInOperations } from "#engine/signIn";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { Achievements } from "./Achievements";
import { PlayerAccount } from "./PlayerAccount";
import { SignIn } from "./SignIn";

export function signInOperations(world: World): SignInOperations {
  const signIn = world.get(SignIn);
  const player = world.get(PlayerAccount);
  // Reads the list from the player each time, because removing a login puts a new array in its
  // place.
  const isWithLumbrix = () => player.socialLogins.includes("eLumbrix");
  /** The platform's own statistics; nobody here reads them. */
  const submit = () => {};

  return {
    JsAppleSignInManager_IsEnabled: () => true,
    // The connection changes only when the page closes, just before the handlers run; until then
    // `IsConnected` gives the old state.
    JsAppleSignInManager_Login: () => signIn.setApple(true),
    JsAppleSignInManager_Logout: () => signIn.setApple(false),
    JsAppleSignInManager_SetOnLoginFinished: (listener: EngineObject, callback) =>
      signIn.onAppleLogin.set(listener, callback),
    JsAppleSignInManager_SetOnLogoutFinished: (listener: EngineObject, callback) =>
      signIn.onAppleLogout.set(listener, callback),
    JsAppleSignInManager_IsConnected: () => signIn.isAppleConnected,

    JsFBPermissionsHandler_CheckFacebookHasPermission: (permission) => signIn.facebookPermissions.has(permission),
    JsFacebookLoginFlow_Start: (callback) => signIn.connect("eFacebook", 0, callback),
    JsFacebookLoginFlow_Reset: () => player.removeLogin("eFacebook"),

    // The callback runs however the page closes. Only reason 0 adds the login, so the client has
    // to ask for the reason to tell success from refusal.
    JsLumbrixManager_LogIn: (callback) => signIn.connect("eLumbrix", signIn.lumbrixCloseReason, callback),
    JsLumbrixManager_IsConnected: isWithLumbrix,
    JsLumbrixManager_IsEnabled: () => true,
    JsLumbrixManager_IsUserPresent: isWithLumbrix,
    JsLumbrixManager_IsActiveIdentity: isWithLumbrix,
    JsLumbrixManager_GetPopupCloseReason: () => signIn.lumbrixCloseReason,

    // Creates a separate object with its own `wasAsked`: a claim on it doesn't show on the one
    // that `Get` returns.
    JsAchievementsManager: () => new Achievements(world),
    JsAchievementsManager_Get: () => world.get(Achievements),
    JsAchievementsManager_OnClaimPressed: (manager: Achievements, callback, callbackFail) =>
      manager.claim(callback, callbackFail),
    JsAchievementsManager_GetRemoteNotificationsRequested: (manager: Achievements) => manager.wasAsked,

    JsGooglePlayGamesManager_SubmitStatAlbumCompleted: submit,
    JsGooglePlayGamesManager_SubmitStatDailyGiftClaimed: submit,
    JsGooglePlayGamesManager_SubmitStatUlvistraCompleted: submit,
    JsGooglePlayGamesManager_SubmitStatDailyMissionCompleted: submit,
    JsGooglePlayGamesManager_SubmitStatTolvennaCompleted: submit,
    JsGooglePlayGamesManager_SubmitStatScrimletCompleted: submit,
    JsGooglePlayGamesManager_UnlockAchievement: submit,
    JsGooglePlayGamesManager_IncrementAchievement: submit,
  };
}
