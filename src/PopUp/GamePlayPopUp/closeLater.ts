import type { CAction } from "#CorvelFramework/Actions/CAction";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** Has a popup close by itself, after so many seconds on the screen. Whoever closes it before may delete the action. */
export function closeLater(popup: CPopUpGame, seconds: number, close: () => void): CAction {
  const action = ACTION_WAIT_AND_RUN_EVENT(seconds, popup, close);
  popup.AddAction(action);
  return action;
}
