/*
 * Wraps another action in an engine action that starts it over and over. `proxyOf` creates that
 * outer action or adopts a proxy, which is how `GetCopy` gets its new object.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Runs an action `count` times, or with -1 until the `CActionRepeate` is deleted. */
export class CActionRepeate extends CAction {
  /**
   * An instant inner action runs once per frame, so endless repetition doesn't block: 30 frames
   * give 30 calls.
   */
  constructor(arg: CProxy | CAction, count = -1) {
    super(proxyOf(arg, count));
  }

  GetCopy(): CActionRepeate {
    return new CActionRepeate(this.GetProxyCopy()!);
  }
}

function proxyOf(arg: CProxy | CAction, count: number): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (isInstance(arg, CAction)) return new CProxy(engine.JsActionRepeat(handleOf(arg), count));
  throw wrongArgument("CActionRepeate");
}
