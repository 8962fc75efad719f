import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteLoader } from "#CorvelFramework/CSpriteLoader";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Loads the files of a game scene. `LoadGameScene` of the root scene manager takes such a loader. */
export class CLoader extends CSprite {
  /** Takes an engine object, or the time to load. */
  constructor(arg: CProxy | number) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsLoader(arg)));
  }

  SetLoad(path: string, isRecursive = true) {
    engine.JsLoaderSetLoad(this.engineHandle, path, isRecursive);
  }

  ShowLoader(isStart: boolean) {
    engine.JsLoaderShowLoader(this.engineHandle, isStart);
  }

  StartLoadingCommonThread() {
    engine.JsLoaderStartLoadingCommonThread(this.engineHandle);
  }

  GetLoader(): CSpriteLoader | null {
    return wrap(CSpriteLoader, engine.JsLoaderStartGetLoader(this.engineHandle));
  }
}
