/*
 * Sends the copying and three of the steps to the engine's functions for symbols of segments; the
 * other steps stay those of `CGameElement`.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** A symbol that is made of segments. */
export class CConsistingElement extends CGameElement {
  constructor(arg: unknown, elementParams: ElementParams | null = null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsConsistingElement(arg)), elementParams);
  }

  override GetCopy(): CConsistingElement {
    const copy = new CConsistingElement(this.GetProxyCopy());
    // The base constructor has just registered the copy as a client object. This undoes it, so the
    // engine runs the copy's steps itself.
    copy.DisableProxyFunctionFromCppToJS();
    return copy;
  }

  /**
   * `GetCopy` wraps this result, so the handle of a copy comes from the engine function for this
   * kind.
   */
  override GetProxyCopy(): CProxy {
    return new CProxy(engine.JsConsistingElementGetCopy(this.engineHandle));
  }

  override StopingStart() {
    engine.JsConsistingElementStopingStart(this.engineHandle);
  }

  override SetActiveState() {
    engine.JsConsistingElementSetActiveState(this.engineHandle);
  }

  override ResetVisibility() {
    engine.JsConsistingElementResetVisibility(this.engineHandle);
  }

  GetIdSegments(): number[] {
    return engine.JsConsistingElementGetIdSegments(this.engineHandle);
  }
}
