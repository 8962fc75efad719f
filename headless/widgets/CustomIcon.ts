import type { Player } from "../compositions/Player";
import { Files } from "../files/Files";
import { EngineSprite } from "../scene/EngineSprite";

/** A picture, with a spinner while its file is still missing. */
export class CustomIcon extends EngineSprite {
  spinner: Player | null = null;
  /** The art around the picture. */
  resources: Player | null = null;

  show(picture: string) {
    this.picture = picture;
    if (this.spinner) this.spinner.isActive = !this.world.get(Files).exists(picture);
  }
}
