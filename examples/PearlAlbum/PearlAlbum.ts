import { GloomdexBase } from "#GameScene/Game/Feature/Gloomdex/GloomdexBase";
import { CPopUpEndFreespin } from "#PublicInterface";

/** A constant of the host engine. */
declare const TypeShowAnim: { eScaleAnim: number };

/** Tells what the free spins have won. The cards among that are shown when it has gone. */
class PearlsEndPopup extends CPopUpEndFreespin {
  constructor(win: number) {
    super(TypeShowAnim.eScaleAnim);
    const art = this.LoadResourceAE("FreeSpins/end.xae");
    art.FirstNumLabel("win")?.SetNum(win);
    art.FirstButton("btn_collect")?.SetOnPressHandler(this, () => this.EndPressed());
  }
}

/** A machine whose pearls buy cards for the collection album. The base of the album games does nearly all of it. */
export class PearlAlbum extends GloomdexBase {
  override CreatePopUpFreeSpinEndCustom() {
    return new PearlsEndPopup(this.GetSpin().GetFreeSpinData().totalWin);
  }
}
