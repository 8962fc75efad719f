import { QuindaraBase } from "#PublicInterface";
import { FreeSpinsEndPopup } from "../CoralReef/popups";

/** A machine whose lanterns buy cards for the second album. */
export class LanternAlbum extends QuindaraBase {
  /** Makes the popup with the win. The cards that the free spins have won are shown when it has closed. */
  override CreatePopUpFreeSpinEndCustom() {
    return new FreeSpinsEndPopup(this.GetSpin().GetFreeSpinData().totalWin);
  }
}
