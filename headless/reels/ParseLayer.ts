import { openPlayer } from "../compositions/loadArt";
import { Player } from "../compositions/Player";
import { EngineSprite } from "../scene/EngineSprite";
import { FrameAnimation } from "../scene/FrameAnimation";

/** The names under which a symbol keeps its looks; FS stands for free spins. */
export const LayerName = {
  NORMAL_LAYER: "normal",
  NORMAL_FS_LAYER: "normal_fs",
  NORMAL_STOPING_LAYER: "normal_stoping",
  NORMAL_STOPING_FS_LAYER: "normal_stoping_fs",
  ACTIVE_LAYER: "active",
} as const;

export const ParseLayerKind = { frames: 0, composition: 1 } as const;

/** One look of a reel symbol. `load` makes its animation. */
export class ParseLayer extends EngineSprite {
  kind: number = ParseLayerKind.frames;
  /** The file of the animation. */
  path = "";
  /** The name of the layer above the reels in which this look is drawn; "" when it is drawn in its symbol. */
  drawAfterName = "";
  drawIndex = 0;

  get source(): Player | FrameAnimation | null {
    return this.children.find((child) => child instanceof Player || child instanceof FrameAnimation) ?? null;
  }

  get isComposition() {
    return this.kind === ParseLayerKind.composition;
  }

  load() {
    if (!this.source) this.addChild(this.isComposition ? openPlayer(this.world, this.path) : this.frames());
  }

  unload() {
    this.source?.delete();
  }

  start(isFromBeginning: boolean) {
    this.load();
    const { source } = this;
    if (source) source.isPaused = false;
    if (!isFromBeginning) return;
    if (source instanceof Player) source.replay();
    else source?.setFrame(0);
  }

  private frames() {
    const animation = new FrameAnimation(this.world);
    animation.picture = this.path;
    return animation;
  }
}
