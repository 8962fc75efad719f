import { CPopUpEndFreespin, QuindaraBase } from "#PublicInterface";

/** A constant of the host engine. */
declare const TypeShowAnim: { eScaleAnim: number };

/** A machine whose lanterns buy cards for the second album. */
export class LanternAlbum extends QuindaraBase {
  /** The cards among what the free spins have won are shown when this popup has gone. */
  override CreatePopUpFreeSpinEndCustom() {
    const popup = new CPopUpEndFreespin(TypeShowAnim.eScaleAnim);
    const art = popup.LoadResourceAE("FreeSpins/end.xae");
    art.FirstNumLabel("win")?.SetNum(this.GetSpin().GetFreeSpinData().totalWin);
    art.FirstButton("btn_collect")?.SetOnPressHandler(popup, () => popup.EndPressed());
    return popup;
  }
}
