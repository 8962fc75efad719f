import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";
import { CPopUp, type PopUpGeometry } from "#PopUp/CPopUp";

/** The promotion popup that the engine builds from a promotion record and its art. */
export class CPopUpPromo extends CPopUp {
  /** `promo` is the record with its `offers`, `cresPath` its art; `resDefaultPath` is used while that is missing. */
  constructor(promo: unknown, cresPath = "", isResourcesAvailable = true, resDefaultPath = "") {
    super(
      isInstance(promo, CProxy)
        ? promo
        : new CProxy(engine.JsPopUpPromo(JSON.stringify(promo), cresPath, isResourcesAvailable, resDefaultPath)),
    );
    this.SetJsObject();
  }

  override OnClose() {
    engine.JsPopUpPromo_OnClose(this.engineHandle);
  }

  override ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    return engine.JsPopUpPromo_ChangePopUpGeometry(this.engineHandle, scale, offset);
  }
}
