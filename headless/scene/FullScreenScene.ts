import { EngineSprite } from "./EngineSprite";
import { RenderTarget } from "./RenderTarget";

/** The lobby or an open machine, with a picture of itself for the background of screens that cover it. */
export class FullScreenScene extends EngineSprite {
  snapshot: RenderTarget | null = null;

  addPicture() {
    this.removePicture();
    this.snapshot = new RenderTarget(this.world);
    this.snapshot.fit(this.world.root.size);
    this.addChild(this.snapshot);
  }

  removePicture() {
    this.snapshot?.delete();
    this.snapshot = null;
  }
}
