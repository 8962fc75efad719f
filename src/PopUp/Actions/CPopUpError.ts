import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** The regular error popup, also for failed server commands. Gifts that can't be claimed have a popup of their own. */
export class CPopUpError extends CPopUp {
  /**
   * Shows an error; the engine queues the popup by itself. By default, the client returns to its loading screen once
   * the player has closed the popup.
   */
  static AddPopup(
    errorType: number,
    backPause = 1,
    action = engine.eErrorAction.eEA_returnToLoading,
    errorMsg = "",
    titleText = "OOPS!",
    sendYWT = true,
  ): CPopUpError | null {
    const popup = engine.JsPopUpError_AddPopUp(errorType, backPause, action, errorMsg, titleText, sendYWT);
    return wrap(CPopUpError, popup);
  }
}
