import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** The shared error popup: every failed server command and every failed claim ends here. */
export class CPopUpError extends CPopUp {
  /**
   * Shows an error; the engine queues the popup by itself. Unless told otherwise, the client returns to its loading
   * screen once the player has closed it.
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
