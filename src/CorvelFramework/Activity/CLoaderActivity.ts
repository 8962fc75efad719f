import { CSprite } from "#CorvelFramework/CSprite";
import { engine } from "#engine";

/** The loading indicator that `CLoadingSpinner` shows. */
export class CLoaderActivity extends CSprite {
  SetText(text: string) {
    engine.JsLoaderActivitySetText(this.engineHandle, text);
  }
}
