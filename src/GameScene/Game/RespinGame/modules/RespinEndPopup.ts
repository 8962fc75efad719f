import { CCommon } from "#Common/CGameCommon";
import { once } from "#CorvelFramework/Utils/once";
import { engine } from "#engine";
import type { CGame } from "#GameScene/CGame";
import { gameSound } from "#GameScene/Game/gameSound";
import type { CRespinConfig } from "#GameScene/Game/RespinGame/modules/RespinConfig";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import { closeLater } from "#PopUp/GamePlayPopUp/closeLater";

/**
 * Shows what the respin bonus has won, in "num_gameWin", until the player collects it with "btn_collect". During
 * auto-spin, or without that button, the popup closes by itself. The bonus ends when the popup closes.
 */
export class CRespinEndPopup extends CPopUpGame {
  m_game: CGame;
  m_config: CRespinConfig;

  constructor(game: CGame, config: CRespinConfig, isJackpot: boolean) {
    super(engine.TypeShowAnim.eNoAnim);
    this.m_game = game;
    this.m_config = config;
    this.LoadResource(CCommon.GetFullPath(config.GetParam(isJackpot ? "popup_jackpot" : "popup_end")!));
    this.SoundOpenPopUp(gameSound(game, "respin/respin_popup_end.mp3"));
    this.SoundClosePopUp(gameSound(game, "generic_click.mp3"));
    this._SetWinValue();

    const close = once(() => this.OnClose());
    const collect = this.m_res!.FirstButton("btn_collect");
    collect?.SetOnPressHandler(this, () => {
      collect.SetIsTouchesOn(false);
      close();
    });
    const spin = game.GetSpin();
    const isAutoSpin = spin.GetIsAutoSpin() && spin.GetAutoSpinCount() > 0;
    if (isAutoSpin || !collect) closeLater(this, config.GetParam("auto_spin_close_popup_delay"), close);
  }

  _SetWinValue() {
    const label = this.m_res!.FirstNumLabel("num_gameWin");
    if (!label) throw new Error("The end popup of the respins has no label num_gameWin");
    label.SetShowPoints(true).SetNum(this.m_game.GetSpin().GetFreeSpinData().totalWin);
  }
}
