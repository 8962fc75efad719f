import { GamePackages } from "../downloads/GamePackages";
import { EngineSprite } from "../scene/EngineSprite";
import { SlotMachines } from "../slot/SlotMachines";

/** The icon of one slot game: downloads the game, and opens it. */
export class MiniGameIcon extends EngineSprite {
  params: { gameId?: number } = {};
  /** The player that draws the icon; null if the icon was made for another kind of node. */
  art: EngineSprite | null = null;
  sneakPeek: EngineSprite | null = null;
  isLoaded = false;

  readonly onLoaded = this.handlers();
  readonly onGameReady = this.handlers();

  /** Loads the picture of the game. */
  load() {
    this.world.later(() => {
      this.isLoaded = true;
      this.onLoaded.run();
    });
  }

  /** Reports the game as ready, after a download if it is missing. */
  play() {
    const packages = this.world.get(GamePackages);
    const game = packages.games.get(this.gameId);
    if (!game || game.isReady) {
      this.world.later(() => this.onGameReady.run());
      return;
    }
    game.onUnzipped.add(this, () => this.onGameReady.run(), true);
    packages.download(this.gameId);
  }

  open() {
    this.world.get(SlotMachines).open({ gameId: this.gameId });
  }

  private get gameId() {
    return this.params.gameId ?? 0;
  }
}
