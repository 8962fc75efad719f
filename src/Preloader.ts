import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * A loading screen made from a composition, for game modules. Progress runs from 0 to 1, with milestones at one half
 * and at the end.
 */
export class CPreloader extends CSprite {
  prevProgress = 0;

  /** `arg` is the proxy of a loading screen, or the path of a composition for a new one. */
  constructor(arg: CProxy | string) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsPreloader(arg)));
  }

  static Create(xaePath: string): CPreloader | null {
    return wrap(CPreloader, engine.JsPreloader_Create(xaePath));
  }

  SetProgress(progress: number) {
    engine.JsPreloader_SetProgress(this.engineHandle, progress);
    this.prevProgress = progress;
  }

  /** For callers that draw the progress themselves: the engine is only told of the milestones. */
  SetProgressCustom(progress: number) {
    if (this.prevProgress < 0.5 && progress >= 0.5) this.HalfProgressFinished();
    if (this.prevProgress < 1 && progress >= 1) this.CoinsAnimationFinished();
    this.prevProgress = progress;
  }

  HalfProgressFinished() {
    engine.JsPreloader_HalfProgressFinished(this.engineHandle);
  }

  CoinsAnimationFinished() {
    engine.JsPreloader_CoinsAnimationFinished(this.engineHandle);
  }

  GetAEPlayer(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsPreloader_GetAEPlayer(this.engineHandle));
  }
}
