import type { CAction } from "#CorvelFramework/Actions/CAction";
import { type CAEPlayer, IsAEPlayerValid } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import type { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** Seconds in which the player can read a popup that nobody closes. */
const READING_TIME = 3;

/** Has a popup close by itself, after so many seconds on the screen. Whoever closes it before may delete the action. */
export function closeLater(popup: CPopUpGame, seconds: number, close: () => void): CAction {
  const action = ACTION_WAIT_AND_RUN_EVENT(seconds, popup, close);
  popup.AddAction(action);
  return action;
}

/** A popup that no button closes goes when its composition has ended; without its composition, as soon as it shows. */
export function closeAtEnd(popup: CPopUpGame, player: CAEPlayer, close: () => void) {
  if (IsAEPlayerValid(player)) player.SetOnEndPlay(popup, close);
  else closeLater(popup, 0, close);
}

/** Without its button the player couldn't leave the popup: then it closes by itself. */
export function closeByButton(popup: CPopUpGame, button: CButton | null, close: () => void) {
  if (button) button.SetOnPressHandler(popup, close);
  else closeLater(popup, READING_TIME, close);
}
