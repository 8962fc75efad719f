/*
 * Wraps another action in an engine action that changes its pace, and so its duration. The
 * constructor accepts the inner action or a proxy of a finished wrapper; `GetCopy` uses the second
 * way to put a copied engine action into a new object.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Runs an action faster or slower than it would go by itself. */
export class CActionAcceleration extends CAction {
  /**
   * The coefficients count only for an inner action; a proxy already holds its own. With 1 and 1,
   * a one-second move takes half a second.
   */
  constructor(arg: CProxy | CAction, coefStart = 0, coefEnd = 0, time = 0) {
    super(proxyOf(arg, coefStart, coefEnd, time));
  }

  GetCopy(): CActionAcceleration {
    return new CActionAcceleration(this.GetProxyCopy()!);
  }
}

function proxyOf(arg: CProxy | CAction, coefStart: number, coefEnd: number, time: number): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (isInstance(arg, CAction)) return new CProxy(engine.JsActionAcceleration(handleOf(arg), coefStart, coefEnd, time));
  throw wrongArgument("CActionAcceleration");
}
