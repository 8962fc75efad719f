/*
 * Wraps another action in an engine action that bends its progress over time. The inner action's
 * handle, the curve and its parameter go to the engine once, in `proxyOf`; a copy carries them in
 * its proxy, so `GetCopy` passes none of them.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Runs an action on one of the curves of `EasingType`. Start the new action, never the inner one. */
export class CActionEasing extends CAction {
  /**
   * Type 0 leaves progress even: a move from 0 to 100 is at 50 at half time, where `Quad_EaseIn`
   * gives 25.
   */
  constructor(arg: CProxy | CAction, type = 0, param: unknown = null) {
    super(proxyOf(arg, type, param));
  }

  GetDurationTime(): number {
    return engine.JsActionEasingGetDurationTime(this.engineHandle);
  }

  GetCopy(): CActionEasing {
    return new CActionEasing(this.GetProxyCopy()!);
  }
}

function proxyOf(arg: CProxy | CAction, type: number, param: unknown): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (isInstance(arg, CAction)) return new CProxy(engine.JsActionEasing(handleOf(arg), type, param));
  throw wrongArgument("CActionEasing");
}
