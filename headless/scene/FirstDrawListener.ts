import type { World } from "../World";
import { Drawing } from "./Drawing";
import { EngineSprite } from "./EngineSprite";

/** Reports once that it was drawn, which means that its parent was drawn, too. */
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
