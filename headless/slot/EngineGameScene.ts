import { engine } from "#engine";
import { MainScreen } from "../lobby/MainScreen";
import { PlayerAccount } from "../player/PlayerAccount";
import type { EnginePopup } from "../popups/EnginePopup";
import { BelowState, PopupQueue } from "../popups/PopupQueue";
import { alive } from "../scene/EngineObject";
import { FullScreenScene } from "../scene/FullScreenScene";
import type { EngineBonusGame } from "./EngineBonusGame";
import { SlotMachines } from "./SlotMachines";

/** The scene of an open machine: the game, its panel, its popups and a bonus game. */
export class EngineGameScene extends FullScreenScene {
  private bonus: EngineBonusGame | null = null;

  /** Shows a popup that is deleted with the machine. */
  addPopup(popup: EnginePopup, isPausing: boolean) {
    this.world.get(PopupQueue).add(popup, { below: isPausing ? BelowState.pause : BelowState.touches });
    this.onDelete.add(popup, () => popup.delete());
  }

  // The bonus game

  get bonusGame(): EngineBonusGame | null {
    return alive(this.bonus);
  }

  setBonusGame(game: EngineBonusGame) {
    if (this.bonus !== game) this.deleteBonusGame();
    this.bonus = game;
    this.addChild(game);
  }

  /** Starts the first level. A bonus game that was left goes on with `response`, the server's last answer. */
  prepareBonusGame(response: string) {
    const { bonusGame } = this;
    bonusGame?.begin(0);
    if (response) bonusGame?.step("ParseJsonResponse", () => bonusGame.read(response), response);
  }

  /** Pays the win and goes back to the reels. */
  endBonusGame(win: number) {
    const player = this.world.get(PlayerAccount);
    player.serverBalance += win;
    this.world.get(MainScreen).showBalance(player.balance + win);
    this.deleteBonusGame();
    const { game } = this.world.get(SlotMachines);
    if (!game) return;
    game.spin.closeBonus();
    game.raise(engine.EVENT_GAME_END_BONUS_GAME);
  }

  deleteBonusGame() {
    this.bonus?.delete();
    this.bonus = null;
  }
}
