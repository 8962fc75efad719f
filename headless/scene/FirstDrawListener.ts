import type { Ticking, World } from "../World";
import { EngineSprite } from "./EngineSprite";

/** Tells once that it was drawn, and with it what it lies in. */
export class FirstDrawListener extends EngineSprite implements Ticking {
  readonly onFirstDraw = this.handlers();

  constructor(world: World) {
    super(world);
    world.drawing.add(this);
  }

  tick() {
    if (!this.isShown) return;
    this.world.drawing.delete(this);
    this.onFirstDraw.run();
  }

  protected override wasDeleted() {
    super.wasDeleted();
    this.world.drawing.delete(this);
  }
}
