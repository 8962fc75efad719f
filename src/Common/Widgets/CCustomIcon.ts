import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** An icon by the path of its picture. A spinner shows until the picture has loaded; for an empty path, it stays. */
export class CCustomIcon extends CSprite {
  constructor(arg: CProxy | string) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsCustomIcon(arg)));
  }

  GetResources(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsCustomIcon_GetResources(this.engineHandle));
  }

  GetSpinnerPlayer(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsCustomIcon_GetSpinnerPlayer(this.engineHandle));
  }

  UpdateInfo() {
    engine.JsCustomIcon_UpdateInfo(this.engineHandle);
  }

  UpdateImage(imagePath: string) {
    engine.JsCustomIcon_UpdateImage(this.engineHandle, imagePath);
  }
}
