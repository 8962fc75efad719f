import { CCommon } from "#Common/CGameCommon";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import { type FreeSpinPopupSettings, showCount } from "#GameScene/Game/GameExtended/Modules/freeSpinPopup";
import { gameSound } from "#GameScene/Game/gameSound";
import { CPopUpEndFreespin } from "#PopUp/FreeSpin/CPopUpEndFreespin";
import { closeAtEnd } from "#PopUp/GamePlayPopUp/closeLater";

/**
 * Shows what the free spins have won, in "num_gameWin", and their number, in "countFreespin". "btn_collect" closes the
 * popup; without that button, the popup closes when its composition has ended.
 */
export class CPopupExtendedEndFreeSpin extends CPopUpEndFreespin {
  m_hasButton = false;

  constructor(public m_module: CGameExtendedModule) {
    super(engine.TypeShowAnim.eNoAnim, true, false);
    const settings: FreeSpinPopupSettings = m_module.GetConfig();
    const { total, count } = m_module.GetInputData();
    const player = this.LoadResourceAE(CCommon.GetFullPath(settings.file_name));
    showCount(player, count);
    player.FirstNumLabel("num_gameWin")?.SetShowPoints(true).SetNum(total);

    const collect = player.FirstButton("btn_collect");
    if (collect) {
      this.m_hasButton = true;
      collect.SetOnPressHandler(this, () => this.EndPressed());
      this.SoundClosePopUp(gameSound(m_module.GetGame(), settings.btn_sound || "generic_click.mp3"));
    } else closeAtEnd(this, player, () => this.EndPressed());
    this.SoundOpenPopUp(gameSound(m_module.GetGame(), this.#openSound(settings.open_sound || "fs_popup_end.mp3")));
  }

  override OnBack(): boolean {
    if (this.m_hasButton) this.EndPressed();
    return true;
  }

  override ShouldAddShareCheckbox(): boolean {
    return false;
  }

  /** Falls back to the sound of the start popup: many games have none for the end. */
  #openSound(file: string): string {
    return new CFile(this.m_module.GetGame().GetFullAudioPath(file)).IsExist() ? file : "fs_popup_start.mp3";
  }
}
