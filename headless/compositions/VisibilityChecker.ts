import { Drawing, type ListWindow } from "../scene/Drawing";
import { EngineNode } from "../scene/EngineNode";
import type { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import type { Composition } from "./Composition";
import { isInView } from "./inView";
import type { Layer } from "./Layer";

/** Reports items that come into view or leave it, for a box that no scrolling area watches. It is off at first. */
export class VisibilityChecker extends EngineNode implements ListWindow {
  viewport: EngineSprite | null = null;
  box: Composition | null = null;
  isIdle = true;
  readonly isClipping = false;

  constructor(world: World) {
    super(world);
    world.get(Drawing).addWindow(this);
  }

  get watched(): Layer[] {
    return this.box?.items ?? [];
  }

  sees(item: Layer): boolean {
    return this.viewport !== null && !this.viewport.isDeleted && isInView(this.viewport, item, false);
  }

  protected override wasDeleted() {
    super.wasDeleted();
    this.world.get(Drawing).removeWindow(this);
  }
}
