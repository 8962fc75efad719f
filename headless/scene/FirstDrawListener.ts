import type { World } from "../World";
import { Drawing } from "./Drawing";
import { EngineSprite } from "./EngineSprite";

/** Tells once that it was drawn, and with it what it lies in. */
export class FirstDrawListener extends EngineSprite {
  readonly onFirstDraw = this.handlers();

  constructor(world: World) {
    super(world);
    world.get(Drawing).firstDraws.add(this);
  }

  wasDrawn() {
    this.world.get(Drawing).firstDraws.delete(this);
    this.onFirstDraw.run();
  }

  protected override wasDeleted() {
    super.wasDeleted();
    this.world.get(Drawing).firstDraws.delete(this);
  }
}
