import { CCommon } from "#Common/CGameCommon";
import { engine } from "#engine";
import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import { type FreeSpinPopupSettings, showCount } from "#GameScene/Game/GameExtended/Modules/freeSpinPopup";
import { gameSound } from "#GameScene/Game/gameSound";
import { CPopUpStartFreespin } from "#PopUp/FreeSpin/CPopUpStartFreespin";
import { closeByButton } from "#PopUp/GamePlayPopUp/closeLater";

/** Shows the number of free spins, in "countFreespin", and their "multiplier". "btn_start" starts them. */
export class CPopupExtendedStartFreeSpin extends CPopUpStartFreespin {
  constructor(public m_module: CGameExtendedModule) {
    super(engine.TypeShowAnim.eNoAnim, true, true);
    const settings: FreeSpinPopupSettings = m_module.GetConfig();
    const { count, mp } = m_module.GetInputData();
    const player = this.LoadResourceAE(CCommon.GetFullPath(settings.file_name));
    closeByButton(this, player.FirstButton("btn_start"), () => this.StartPressed());
    showCount(player, count);
    const multiplier = (settings.qy_template || "{0}X").replace("{0}", `${mp}`);
    player.FirstFontLabel("multiplier")?.SetText(multiplier);
    this.SoundOpenPopUp(gameSound(m_module.GetGame(), settings.open_sound || "fs_popup_start.mp3"));
    this.SoundClosePopUp(gameSound(m_module.GetGame(), settings.btn_sound || "generic_click.mp3", false));
  }

  /** Ignores the back key: free spins start by the button or, if there is none, by themselves. */
  override OnBack(): boolean {
    return true;
  }
}
