/*
 * Wraps another action in an engine action that shifts its progress towards the end. `proxyOf`
 * settles what the constructor was given before `CAction` takes over the proxy, and `GetCopy`
 * passes a copied proxy through the same constructor.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Makes an action start slowly and get faster, while its duration stays the same. */
export class CActionAccelerationTimeSave extends CAction {
  /**
   * With a `coef` of 1, a one-second move from 0 to 100 is at 25 after half a second and still
   * arrives after one.
   */
  constructor(arg: CProxy | CAction, coef = 0) {
    super(proxyOf(arg, coef));
  }

  GetCopy(): CActionAccelerationTimeSave {
    return new CActionAccelerationTimeSave(this.GetProxyCopy()!);
  }
}

function proxyOf(arg: CProxy | CAction, coef: number): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (isInstance(arg, CAction)) return new CProxy(engine.JsActionAccelerationTimeSave(handleOf(arg), coef));
  throw wrongArgument("CActionAccelerationTimeSave");
}
