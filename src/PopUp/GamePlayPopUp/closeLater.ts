import type { CAction } from "#CorvelFramework/Actions/CAction";
import { type CAEPlayer, IsAEPlayerValid } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** Seconds in which the player can read a popup that nobody closes. */
const READING_TIME = 3;

/** Has a popup close by itself after so many seconds on the screen. Delete the returned action to prevent that. */
export function closeLater(popup: CPopUpGame, seconds: number, close: () => void): CAction {
  const action = ACTION_WAIT_AND_RUN_EVENT(seconds, popup, close);
  popup.AddAction(action);
  return action;
}

/** Closes a popup without buttons at the end of its composition; without a composition, as soon as it shows. */
export function closeAtEnd(popup: CPopUpGame, player: CAEPlayer, close: () => void) {
  if (IsAEPlayerValid(player)) player.SetOnEndPlay(popup, close);
  else closeLater(popup, 0, close);
}

/** Has the button close the popup. If the art has none, the popup closes by itself: the player couldn't leave it. */
export function closeByButton(popup: CPopUpGame, button: CButton | null, close: () => void) {
  if (button) button.SetOnPressHandler(popup, close);
  else closeLater(popup, READING_TIME, close);
}
