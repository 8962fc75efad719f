import { GloomdexBase } from "#GameScene/Game/Feature/Gloomdex/GloomdexBase";
import { FreeSpinsEndPopup } from "../CoralReef/popups";

/** A machine whose pearls buy cards for the collection album. The base of the album games does nearly all of it. */
export class PearlAlbum extends GloomdexBase {
  /** The cards among what the free spins have won are shown when this popup has gone. */
  override CreatePopUpFreeSpinEndCustom() {
    return new FreeSpinsEndPopup(this.GetSpin().GetFreeSpinData().totalWin);
  }
}
