import { CCommon } from "#Common/CGameCommon";
import type { CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";
import type { CGame } from "#GameScene/CGame";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** The width that the skins of the games are laid out for. */
const SKIN_WIDTH = 2048;

/**
 * Offers some total bets next to the game's jackpots; the chosen one becomes the game's bet. A game makes the popup,
 * loads its layout, fills it with `Init` and shows it with `ShowBetPopup`.
 */
export class CPopUpChooseBet extends CPopUpGame {
  m_game: CGame;
  /** Total bets: for all lines together. */
  m_bets: number[] = [];

  constructor(game: CGame, typeAnim: number, isFadeInWindow = true) {
    super(typeAnim, isFadeInWindow);
    this.m_game = game;
    CTopPanel.Get()?.SetLobbyButtonState(true);
  }

  /** Scales the layout with the width of the screen, and makes it smaller if it is higher than the screen. */
  override LoadResource(path: string): CGraphicsLoader {
    const layout = super.LoadResource(path);
    const fit = Math.min(1, this.GetScreenSize()[1] / layout.GetSize()[1]);
    const coefficient = engine.IPhone ? fit * 0.95 : fit;
    layout.SetScale(this.m_game.CountProportionalScale([1, 1], coefficient, SKIN_WIDTH));
    return layout;
  }

  Init(bets: number[], jackpots: number[]) {
    this.m_bets = bets;
    for (const [index, jackpot] of jackpots.entries()) this.#showAmount(`num_jackpot_${index + 1}`, jackpot);
    for (const [index, bet] of bets.entries()) {
      this.#showAmount(`num_button_${index + 1}`, bet);
      const button = this.m_res!.FirstButton(`btn_choose_${index + 1}`)!;
      button.SetOnPressHandler(this, () => this.OnChooseItem(bet));
    }
  }

  OnChooseItem(bet: number) {
    const game = this.m_game;
    game.SetBet(bet / (game.GetNumLines() + game.GetBonusLines()));
    game.GetControlPanel()?.UpdateBetLabels(true);
    game.SetCustomBet(game.GetBet());
    PlaySound(this, CCommon.GetFullPath("Sound/sorvandel_generic_click.mp3"), engine.SET_GameSound);
    this.OnClose();
  }

  override OnClose() {
    this.m_game.GetControlPanel()?.LockControlPanel(false);
    super.OnClose();
  }

  override OnBack(): boolean {
    return false;
  }

  #showAmount(name: string, amount: number) {
    const label = this.m_res!.FirstNumLabel(name)!;
    label.SetPrefix("$");
    label.SetShowPoints(true);
    label.SetNum(amount);
  }
}
