import type { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CParseLayer } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/CParseLayer";

/**
 * A look that is a composition. Mind the first letter of the name: it is the Cyrillic Es (U+0421), under which game
 * modules look the class up.
 */
export class СParseLayerAfterEffect extends CParseLayer {
  /** Null when the layer shows no composition. */
  static DynamicCast(obj: CNode): СParseLayerAfterEffect | null {
    return wrap(СParseLayerAfterEffect, engine.JsParseLayerAfterEffectDynamicCast(handleOf(obj)));
  }

  GetSource(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsParseLayerAfterEffectGetSource(this.engineHandle));
  }

  GetLoadList(): string[] {
    return engine.JsParseLayerAfterEffectGetLoadList(this.engineHandle);
  }

  /** With true, the composition is drawn into an off-screen texture first. */
  SetUseFBO(use_v: boolean) {
    engine.JsParseLayerAfterEffectSetUseFBO(this.engineHandle, use_v);
  }

  SetFboID(fboID: number) {
    engine.JsParseLayerAfterEffectSetFboID(this.engineHandle, fboID);
  }

  DisableFboForAeAnim() {
    return engine.JsParseLayerAfterEffectDisableFboForAeAnim(this.engineHandle);
  }

  UnloadAeAnim() {
    return engine.JsParseLayerAfterEffectUnloadAeAnim(this.engineHandle);
  }
}
