import { EngineSprite } from "./EngineSprite";

/** Loads the textures of its list in the background. */
export class SpriteLoader extends EngineSprite {
  list: string[] = [];
  isAutoDelete = false;
  readonly onEnd = this.handlers();
  private callOff = () => {};

  start() {
    this.callOff();
    this.callOff = this.world.later(() => {
      this.onEnd.run();
      if (this.isAutoDelete) this.delete();
    });
  }

  stop() {
    this.callOff();
  }

  protected override wasDeleted() {
    this.callOff();
    super.wasDeleted();
  }
}
