import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CNode } from "#CorvelFramework/CNode";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The sounds of the engine's respin feature. Made without a proxy it is a plain node: see `CRespinBaseSound`. */
export class CRespinFeatureSound extends CNode {
  BeforeRunRespin() {
    engine.JsRespinSound_BeforeRunRespin(this.handle);
  }

  RunRespin() {
    engine.JsRespinSound_RunRespin(this.handle);
  }

  Spin() {
    engine.JsRespinSound_Spin(this.handle);
  }

  ContinueRespin() {
    engine.JsRespinSound_ContinueRespin(this.handle);
  }

  EndPopup() {
    engine.JsRespinSound_EndPopup(this.handle);
  }

  GetBackgroundSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsRespinSound_GetBackgroundSound(this.handle));
  }
}
