import { EngineNode } from "../scene/EngineNode";
import { GamePackage } from "./GamePackage";

/** The packages of the slot games that this application can have. */
export class GamePackages extends EngineNode {
  /** False for a while after the start, or as a test wants it; orders are lost then. */
  takesOrders = true;
  readonly games = new Map<number, GamePackage>();

  /** Makes a game known. */
  declare(gameId: number, properties: Partial<GamePackage> = {}): GamePackage {
    const game = Object.assign(new GamePackage(this.world), { id: gameId }, properties);
    this.games.set(gameId, game);
    return game;
  }

  download(gameId: number) {
    if (this.takesOrders) this.games.get(gameId)?.download();
  }

  /** Begins with the next game that is missing. */
  downloadNext() {
    const isWanted = (game: GamePackage) => !game.isReady && !game.isHidden && !game.isRemoved && !game.isAtWork;
    if (this.takesOrders) [...this.games.values()].find(isWanted)?.download();
  }
}
