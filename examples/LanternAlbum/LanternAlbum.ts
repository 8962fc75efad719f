import { QuindaraBase } from "#PublicInterface";
import { FreeSpinsEndPopup } from "../CoralReef/popups";

/** A machine whose lanterns buy cards for the second album. */
export class LanternAlbum extends QuindaraBase {
  /** The cards among what the free spins have won are shown when this popup has gone. */
  override CreatePopUpFreeSpinEndCustom() {
    return new FreeSpinsEndPopup(this.GetSpin().GetFreeSpinData().totalWin);
  }
}
