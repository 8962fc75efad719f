import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import type { CAEPlayer, CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { once } from "#CorvelFramework/Utils/once";
import { engine, type Vector } from "#engine";
import type { CGame } from "#GameScene/CGame";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";
import type { PopUpGeometry } from "#PopUp/CPopUp";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import { closeByButton, closeLater } from "#PopUp/GamePlayPopUp/closeLater";

/**
 * Shows at the end of free spins that they have won nothing. `CreatePopUpFreeSpinEndBadLuck` of the game makes the
 * popup; its button "btn_collect" ends the free spins. During auto-spin, the popup closes by itself after as many
 * seconds as the server's parameter "freespin_timer_end" says.
 */
export class CPopUpFreeSpinEndBadLuck extends CPopUpGame {
  m_game: CGame;
  /** The wait before the popup closes by itself, during auto-spin. */
  m_timeToCloseAction: CAction | null = null;
  /** The scale that fits the layout to the width of the screen. */
  m_iphoneScale: Vector = [0, 0];
  /** The back key and a pending wait may close the popup again while it leaves the screen. */
  readonly #endFreeSpins = once(() => this.m_game.GetSpin()?.FreeSpinEnd());

  constructor(game: CGame) {
    super(engine.TypeShowAnim.eScaleAnim);
    this.m_game = game;
    this.SetName("CPopUpFreeSpinEndBadLuck");
    const layout = this.LoadResource("Data/Graphics/Game/FreeSpin/fscompleted.xae");
    if (engine.IPhone) this.#measureScale();

    this.GetLayerFade().DontDrawAfter();
    layout.FirstSprite(CPopUpGame.POPUPGAME_FADEBG_NAME)?.DontDrawAfter();
    const collect = layout.FirstButton("btn_collect");
    closeByButton(this, collect, () => this.OnCollect());
    collect?.SetNormalScaleAnim(true);
    game.RunGameEvent(engine.EVENT_GAME_FREE_SPIN_END_POPUP_OPEN);
  }

  // The layout

  override LoadResource(path: string): CGraphicsLoader {
    const layout = this.InternalLoadResource(path);
    this.LoadFreeSpinEndBadLuck();
    return layout;
  }

  override LoadResourceAE(path: string): CAEPlayer {
    const player = this.InternalLoadResourceAE(path);
    this.LoadFreeSpinEndBadLuck();
    return player;
  }

  InternalLoadResource(path: string): CGraphicsLoader {
    return super.LoadResource(path);
  }

  InternalLoadResourceAE(path: string): CAEPlayer {
    return super.LoadResourceAE(path);
  }

  /** Has the popup close by itself during auto-spin. */
  LoadFreeSpinEndBadLuck() {
    const isAutoSpin = (this.m_game.GetSpin()?.GetAutoSpinCount() ?? 0) > 0;
    const time = CCommon.GetParam("freespin_timer_end");
    if (isAutoSpin && this.m_res && time > 0) {
      this.m_timeToCloseAction = closeLater(this, time, () => {
        this.m_timeToCloseAction = null;
        this.OnCollect();
      });
    }
    this.GetLayerFade().SetActive(true);
  }

  // Collecting

  OnCollect() {
    this.m_timeToCloseAction?.Delete();
    this.m_timeToCloseAction = null;
    this.SetIsTouchesOn(false);
    this.Close();
  }

  Close() {
    this.OnClose();
  }

  override OnClose() {
    super.OnClose();
    CTopPanel.Get()?.LockLevelBar(false);
    this.#endFreeSpins();
  }

  override OnSpace() {
    this.OnCollect();
  }

  override OnBack(): boolean {
    this.Close();
    return true;
  }

  // The popup's place on the screen

  override ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    if (engine.OS === engine.OS_EMSCRIPTEN && CCasinoSceneManager.Get().IsWebVertical()) {
      if (!this.m_iphoneScale[0]) this.#measureScale();
      const [x, y] = this.m_game.GetProportionalScale();
      return [this.m_iphoneScale[0] * x, this.m_iphoneScale[1] * y, ...offset];
    }
    if (engine.IPhone) return [...this.m_iphoneScale, ...offset];
    return super.ChangePopUpGeometry(scale, offset);
  }

  #measureScale() {
    const scale = this.GetScreenSize()[0] / this.m_res!.GetSize()[0];
    this.m_iphoneScale = [scale, scale];
  }
}
