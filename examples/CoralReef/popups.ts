import { engine } from "#engine";
import {
  CCommon,
  CPopUpEndFreespin,
  CPopUpGame,
  CPopUpStartFreespin,
  CSoundOAL,
  closeByButton,
} from "#PublicInterface";

/** Tells how many free spins have been won, and starts them. */
export class FreeSpinsWonPopup extends CPopUpStartFreespin {
  constructor(count: number) {
    super(engine.TypeShowAnim.eScaleAnim);
    const art = this.LoadResourceAE(CCommon.GetFullPath("FreeSpins/start.xae"));
    art.FirstNumLabel("count")?.SetNum(count);
    closeByButton(this, art.FirstButton("btn_start"), () => this.StartPressed());
  }
}

/** Tells what the free spins have won. */
export class FreeSpinsEndPopup extends CPopUpEndFreespin {
  constructor(win: number) {
    super(engine.TypeShowAnim.eScaleAnim);
    const art = this.LoadResourceAE(CCommon.GetFullPath("FreeSpins/end.xae"));
    art.FirstNumLabel("win")?.SetNum(win);
    closeByButton(this, art.FirstButton("btn_collect"), () => this.EndPressed());
  }
}

/** Tells what the pearls were sold for. The player gets the coins when the popup is deleted. */
export class PearlsSoldPopup extends CPopUpGame {
  readonly m_sound = new CSoundOAL(CCommon.GetFullPath("Pearls/sold.ogg"), engine.SET_GameSound);

  constructor(coins: number) {
    super(engine.TypeShowAnim.eScaleAnim);
    const art = this.LoadResourceAE(CCommon.GetFullPath("Pearls/sold.xae"));
    art.FirstNumLabel("coins")?.SetNum(coins);
    closeByButton(this, art.FirstButton("btn_collect"), () => this.OnClose());
    this.SoundOpenPopUp(this.m_sound);
  }
}
