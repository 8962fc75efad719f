import { CCommon } from "#Common/CGameCommon";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { engine } from "#engine";
import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import type { FreeSpinPopupSettings } from "#GameScene/Game/GameExtended/Modules/freeSpinPopup";
import { gameSound } from "#GameScene/Game/gameSound";
import { CPopUpExtraFreespin } from "#PopUp/FreeSpin/CPopUpExtraFreespin";
import { closeAtEnd, closeLater } from "#PopUp/GamePlayPopUp/closeLater";

/**
 * Shows how many free spins are added, in "labelExtra". "btn_start" closes the popup; during auto-spin, it also closes
 * by itself. Without that button, the popup closes when its composition has ended.
 */
export class CPopupExtendedExtraFreeSpin extends CPopUpExtraFreespin {
  m_hasButton = false;
  /** The wait before the popup closes by itself during auto-spin; null while there is none. */
  m_autoClosePopupAction: CAction | null = null;
  m_autoSpinClosePopupDelay: number;

  constructor(public m_module: CGameExtendedModule) {
    super(engine.TypeShowAnim.eNoAnim, true);
    const settings: FreeSpinPopupSettings = m_module.GetConfig();
    this.m_autoSpinClosePopupDelay = settings.autospin_close_delay || 4;
    const player = this.LoadResourceAE(CCommon.GetFullPath(settings.file_name));
    player.FirstFontLabel("labelExtra")?.SetText(`${m_module.GetInputData().extra}`);
    if (settings.disableSound !== true) {
      this.SoundOpenPopUp(gameSound(m_module.GetGame(), settings.open_sound || "Retrigger.mp3"));
    }

    const start = player.FirstButton("btn_start");
    if (start) {
      this.m_hasButton = true;
      start.SetOnPressHandler(this, () => this.ClosePopup());
      this.SoundClosePopUp(gameSound(m_module.GetGame(), settings.btn_sound || "generic_click.mp3", false));
      if (m_module.GetGame().GetSpin().GetAutoSpinCount() > 0) {
        this.m_autoClosePopupAction = closeLater(this, this.m_autoSpinClosePopupDelay, () => this.AutoClose());
      }
    } else closeAtEnd(this, player, () => this.OnClose());
  }

  AutoClose() {
    this.m_autoClosePopupAction = null;
    this.ClosePopup();
  }

  ClosePopup() {
    this.m_autoClosePopupAction?.Delete();
    this.m_autoClosePopupAction = null;
    this.OnClose();
  }

  override OnBack(): boolean {
    if (this.m_hasButton) this.ClosePopup();
    return true;
  }
}
