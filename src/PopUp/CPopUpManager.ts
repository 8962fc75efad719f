import { engine } from "#engine";

/**
 * The engine's popup manager. Its loading activity is the one waiting indicator of the client: turn it on right before
 * a wait that the player must not interrupt, and off exactly once on every way out, before the outcome is shown.
 */
export class CPopUpManager {
  static AddLoadingActivity() {
    engine.JsPopUpManager_AddLoadingActivity();
  }

  static RemoveLoadingActivity() {
    engine.JsPopUpManager_RemoveLoadingActivity();
  }

  static CloseAllPopups() {
    engine.JsPopUpManager_CloseAllPopups();
  }

  static HasAnyPopUp(): boolean {
    return engine.JsPopUpManager_HasAnyPopUp();
  }
}
