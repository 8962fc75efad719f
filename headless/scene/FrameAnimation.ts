import { EngineSprite } from "./EngineSprite";

/** Shows one of its pictures at a time. */
export class FrameAnimation extends EngineSprite {
  frame = 0;
  readonly onFrame = this.handlers<[frame: number]>();

  setFrame(frame: number) {
    this.frame = frame;
    this.onFrame.run(frame);
  }
}
