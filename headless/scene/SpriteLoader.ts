import { EngineSprite } from "./EngineSprite";

/** Loads the textures of its list in the background. */
export class SpriteLoader extends EngineSprite {
  list: string[] = [];
  isAutoDelete = false;
  readonly onEnd = this.handlers();
  /** Calls off the loading that is under way. */
  private running: (() => void) | null = null;

  start() {
    this.stop();
    this.running = this.world.later(() => {
      this.running = null;
      this.onEnd.run();
      if (this.isAutoDelete) this.delete();
    });
  }

  stop() {
    this.running?.();
    this.running = null;
  }

  protected override wasDeleted() {
    this.stop();
    super.wasDeleted();
  }
}
