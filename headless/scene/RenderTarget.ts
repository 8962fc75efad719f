import type { EngineNode } from "./EngineNode";
import { EngineSprite } from "./EngineSprite";

/** A picture of what a container draws. */
export class RenderTarget extends EngineSprite {
  /** Null when there is no picture. */
  container: EngineNode | null = null;
  hasStencil = false;
  renderMode = 0;

  /** Without a size of its own the picture is as large as the part of the container that it shows. */
  draw(container: EngineNode, [width = 0, height = 0]: readonly number[], [ownWidth, ownHeight]: readonly number[]) {
    this.container = container;
    this.size = [ownWidth || width, ownHeight || height];
  }
}
