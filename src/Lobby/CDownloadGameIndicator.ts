import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Shows how far a download has come. */
export class CDownloadGameIndicator extends CSprite {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsDownloadGameIndicator()));
  }

  /** In percent. */
  SetValue(value: number) {
    engine.JsDownloadGameIndicator_SetValue(this.engineHandle, value);
  }

  SetActiveDraw(value: boolean) {
    engine.JsDownloadGameIndicator_SetActiveDraw(this.engineHandle, value);
  }
}
