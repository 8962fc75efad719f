import { EngineNode } from "../scene/EngineNode";
import { GamePackage } from "./GamePackage";

/** The packages of the slot games that this application can have. */
export class GamePackages extends EngineNode {
  /** False while orders for downloads are lost, as a real engine loses them for a while after its start. */
  takesOrders = true;
  readonly games = new Map<number, GamePackage>();

  /** Adds the package of a game to those that can be downloaded. */
  declare(gameId: number, properties: Partial<GamePackage> = {}): GamePackage {
    const game = Object.assign(new GamePackage(this.world), { id: gameId }, properties);
    this.games.set(gameId, game);
    return game;
  }

  download(gameId: number) {
    if (this.takesOrders) this.games.get(gameId)?.download();
  }

  /** Downloads the next game that is missing. */
  downloadNext() {
    const isWanted = (game: GamePackage) => !game.isReady && !game.isHidden && !game.isRemoved && !game.isAtWork;
    if (this.takesOrders) [...this.games.values()].find(isWanted)?.download();
  }
}
