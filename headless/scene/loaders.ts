import { openPlayer } from "../compositions/loadArt";
import { Player } from "../compositions/Player";
import type { World } from "../World";
import { EngineSprite } from "./EngineSprite";
import { SpriteLoader } from "./SpriteLoader";

/** A loading screen made from a composition. */
export class Preloader extends EngineSprite {
  open(path: string): this {
    this.addChild(openPlayer(this.world, path));
    return this;
  }

  get player(): Player | null {
    return (this.children.find((child) => child instanceof Player) as Player | undefined) ?? null;
  }
}

/** The loading screens that features supply for a while, by feature. */
export class Preloaders {
  readonly registered = new Map<number, { description: string; timeStart: number; timeEnd: number }>();
}

/** Loads the files of a game scene. */
export class GameLoader extends EngineSprite {
  readonly loader: SpriteLoader;

  constructor(world: World) {
    super(world);
    this.loader = new SpriteLoader(world);
    this.addChild(this.loader);
  }
}
