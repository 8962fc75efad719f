import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CRespinFeatureSound } from "#GameScene/Game/Feature/RespinFeature/CRespinFeatureSound";

/** The set of sounds that the engine brings for respins. */
export class CRespinBaseSound extends CRespinFeatureSound {
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsRespinBaseSound()));
  }
}
