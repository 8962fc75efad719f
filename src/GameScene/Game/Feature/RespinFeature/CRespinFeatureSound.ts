import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CNode } from "#CorvelFramework/CNode";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The sounds of the engine's respin feature. `CRespinBaseSound` makes them: without a proxy, this is a plain node. */
export class CRespinFeatureSound extends CNode {
  BeforeRunRespin() {
    engine.JsRespinSound_BeforeRunRespin(this.engineHandle);
  }

  RunRespin() {
    engine.JsRespinSound_RunRespin(this.engineHandle);
  }

  Spin() {
    engine.JsRespinSound_Spin(this.engineHandle);
  }

  ContinueRespin() {
    engine.JsRespinSound_ContinueRespin(this.engineHandle);
  }

  EndPopup() {
    engine.JsRespinSound_EndPopup(this.engineHandle);
  }

  GetBackgroundSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsRespinSound_GetBackgroundSound(this.engineHandle));
  }
}
