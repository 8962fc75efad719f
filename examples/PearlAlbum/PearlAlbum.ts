import { GloomdexBase } from "#GameScene/Game/Feature/Gloomdex/GloomdexBase";
import { FreeSpinsEndPopup } from "../CoralReef/popups";

/** A machine whose pearls buy cards for the collection album. The base of the album games does nearly all of it. */
export class PearlAlbum extends GloomdexBase {
  /** Makes the popup with the win. The cards that the free spins have won are shown when it has closed. */
  override CreatePopUpFreeSpinEndCustom() {
    return new FreeSpinsEndPopup(this.GetSpin().GetFreeSpinData().totalWin);
  }
}
