import { EngineSprite } from "./EngineSprite";
import { RenderTarget } from "./RenderTarget";

/** The lobby or an open machine. A screen that lies over it shows a picture of it in the back. */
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
