/*
 * Hands each call to the engine, which keeps the sign-in state; nodes are passed as handles.
 * `Login` and `Logout` take no callback, so their ends are reported through the two setters.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Signs the player in with their Apple account, where the platform has that. */
export class AppleSignInManager {
  static IsEnabled(): boolean {
    return engine.JsAppleSignInManager_IsEnabled();
  }

  static Login(sender: CNode) {
    return engine.JsAppleSignInManager_Login(handleOf(sender));
  }

  static Logout() {
    return engine.JsAppleSignInManager_Logout();
  }

  /**
   * The callback gets no arguments; ask `IsConnected` whether the player is signed in.
   */
  static SetOnLoginFinished(node: CNode, callback: () => void) {
    return engine.JsAppleSignInManager_SetOnLoginFinished(handleOf(node), callback);
  }

  static SetOnLogoutFinished(node: CNode, callback: () => void) {
    return engine.JsAppleSignInManager_SetOnLogoutFinished(handleOf(node), callback);
  }

  static IsConnected(): boolean {
    return engine.JsAppleSignInManager_IsConnected();
  }
}
