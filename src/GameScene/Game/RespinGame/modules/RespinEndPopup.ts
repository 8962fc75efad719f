import { CCommon } from "#Common/CGameCommon";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import type { CGame } from "#GameScene/CGame";
import { gameSound } from "#GameScene/Game/gameSound";
import type { CRespinConfig } from "#GameScene/Game/RespinGame/modules/RespinConfig";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/**
 * Shows what the respin bonus has won, until the player collects it. During auto-spin it closes by itself. The bonus
 * ends when it closes.
 */
export class CRespinEndPopup extends CPopUpGame {
  m_game: CGame;
  m_config: CRespinConfig;
  /** The closing that comes by itself, while it is pending. */
  private closing: CAction | null = null;

  constructor(game: CGame, config: CRespinConfig, isJackpot: boolean) {
    super(engine.TypeShowAnim.eNoAnim);
    this.m_game = game;
    this.m_config = config;
    this.LoadResource(CCommon.GetFullPath(config.GetParam(isJackpot ? "popup_jackpot" : "popup_end")!));
    this.SoundOpenPopUp(gameSound(game, "respin/respin_popup_end.mp3"));
    this.SoundClosePopUp(gameSound(game, "generic_click.mp3"));
    this._SetWinValue();

    const collect = this.m_res!.FirstButton("btn_collect");
    collect?.SetOnPressHandler(this, () => {
      collect.SetIsTouchesOn(false);
      SAFE_DELETE_NODE(this.closing);
      this.OnClose();
    });
    const spin = game.GetSpin();
    if (spin.GetIsAutoSpin() && spin.GetAutoSpinCount() > 0) this.closeLater();
  }

  _SetWinValue() {
    const label = this.m_res!.FirstNumLabel("num_gameWin");
    if (!label) throw new Error("The end popup of the respins has no label num_gameWin");
    label.SetShowPoints(true).SetNum(this.m_game.GetSpin().GetFreeSpinData().totalWin);
  }

  private closeLater() {
    const delay = this.m_config.GetParam("auto_spin_close_popup_delay");
    this.closing = ACTION_WAIT_AND_RUN_EVENT(delay, this, () => this.OnClose());
    this.AddAction(this.closing);
  }
}
