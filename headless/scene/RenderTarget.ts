import { EngineSprite } from "./EngineSprite";

/** A picture of what a part of the scene draws. Nobody looks at it, so its size is all that it has. */
export class RenderTarget extends EngineSprite {
  /** Gives the picture its own size or, without one, that of the part that it shows. */
  fit([width = 0, height = 0]: readonly number[], [ownWidth, ownHeight]: readonly number[] = []) {
    this.size = [ownWidth || width, ownHeight || height];
  }
}
