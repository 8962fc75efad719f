import { CCasinoSceneManager } from "#CasinoSceneManager";
import { engine } from "#engine";
import { CPopUpGiftErrorFlow } from "#PopUp/Gifts/CPopUpGiftErrorFlow";

/** Tells the player that what is in an envelope could not be claimed. */
export function showGiftError() {
  const popup = new CPopUpGiftErrorFlow(engine.ErrorTipe_t.ET_CLAIM_ERROR);
  CCasinoSceneManager.Get().AddPopUp(popup, 1);
}
