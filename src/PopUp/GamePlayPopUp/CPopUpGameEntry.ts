import { CCommon } from "#Common/CGameCommon";
import { CSprite } from "#CorvelFramework/CSprite";
import { CConfig } from "#CorvelFramework/File/CConfig";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { engine } from "#engine";
import type { CGame } from "#GameScene/CGame";
import { gameSound } from "#GameScene/Game/gameSound";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";
import { closeAtEnd } from "#PopUp/GamePlayPopUp/closeLater";

/**
 * Welcomes the player to a game. The first launch on this device shows the game's "entryPopup", with the button
 * "btn_ok". Every later launch shows "firstEntryPopup", which plays to its end; the first touch on the screen moves
 * that composition on to its next loop point.
 */
export class CPopUpGameEntry extends CPopUpGame {
  /** The invisible button that covers the whole screen. */
  m_btnScreen: CButton | null = null;
  m_game: CGame;

  constructor(game: CGame) {
    super(engine.TypeShowAnim.eNoAnim);
    this.m_game = game;
    const key = `game_launched_${CCommon.Get().GetCurrentGameId()}`;
    const isLaunched = Boolean(CConfig.GetValue(key, engine.eConfigType.eCT_boolean));
    const { entryPopup, firstEntryPopup } = game.GetConfigFile().common.popups;
    if (!isLaunched) CConfig.SetValue(key, true);
    const player = this.LoadResourceAE(CCommon.GetFullPath(isLaunched ? firstEntryPopup : entryPopup));
    if (isLaunched) this.#playIntro(player);
    else this.#waitForButton(player);
  }

  OnBtnScreenPress() {
    this.m_btnScreen?.SetIsTouchesOn(false);
    (this.m_res as CAEPlayer).NextLoopPoint();
  }

  CloseTooltip() {
    this.OnClose();
  }

  override OnClose() {
    super.OnClose();
    this.#unlockPanel();
  }

  override OnSpace() {
    this.CloseTooltip();
  }

  #playIntro(player: CAEPlayer) {
    const [width, height] = this.m_game.GetScreenSize();
    this.m_btnScreen = new CButton(new CSprite().SetColor([0, 0, 0, 0]).SetSize([width * 2, height * 2]));
    this.m_btnScreen.SetOnPressHandler(this, () => this.OnBtnScreenPress());
    this.AddChild(this.m_btnScreen);
    closeAtEnd(this, player, () => this.CloseTooltip());
    this.#unlockPanel();
  }

  #waitForButton(player: CAEPlayer) {
    player.FirstButton("btn_ok")!.SetOnPressHandler(this, () => this.CloseTooltip());
    this.SoundClosePopUp(gameSound(this.m_game, "generic_click.mp3"));
  }

  #unlockPanel() {
    this.m_game.GetControlPanel()?.LockControlPanel(false);
  }
}
