import { engine } from "#engine";

/** The maker's own accounts, shared by its games. */
export class CLumbrixManager {
  /** Shows the sign-in popup and calls back when it has closed; `GetPopupCloseReason` says why it closed. */
  static LogIn(cb: () => void) {
    engine.JsLumbrixManager_LogIn(cb);
  }

  static IsConnected(): boolean {
    return engine.JsLumbrixManager_IsConnected();
  }

  static IsEnabled(): boolean {
    return engine.JsLumbrixManager_IsEnabled();
  }

  static IsUserPresent(): boolean {
    return engine.JsLumbrixManager_IsUserPresent();
  }

  static IsActiveIdentity(): boolean {
    return engine.JsLumbrixManager_IsActiveIdentity();
  }

  /** 0: signed in, 1: closed by the player, anything else: a failure. */
  static GetPopupCloseReason(): number {
    return engine.JsLumbrixManager_GetPopupCloseReason();
  }
}
