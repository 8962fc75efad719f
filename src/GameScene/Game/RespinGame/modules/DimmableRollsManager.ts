import type { CGame } from "#GameScene/CGame";
import { CDimmableRoll } from "#GameScene/Game/RespinGame/modules/DimmableRoll";
import { CRollsManager } from "#GameScene/Game/RollsManager/CRollsManager";

/** Reels that can darken. A game with the respin bonus returns them from its `CreateRollsManager`. */
export class CDimmableRollsManager extends CRollsManager {
  m_game: CGame;

  constructor(game: CGame) {
    super();
    this.m_game = game;
  }

  override CreateRoll(index: number): CDimmableRoll {
    return new CDimmableRoll(index, this.m_game);
  }
}
