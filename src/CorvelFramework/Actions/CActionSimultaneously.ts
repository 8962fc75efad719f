/*
 * Groups several actions into one engine action, which can then be a single step of a sequence.
 * The constructor passes the handles of a whole array at once, and `Add` brings in further ones
 * singly. The methods that guard with `CheckProxyExist` log a line and do nothing more once the
 * group has ended.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Runs actions at the same time and ends with the last of them. */
export class CActionSimultaneously extends CAction {
  constructor(arg: CAction[] | CProxy) {
    super(proxyOf(arg));
  }

  /**
   * Returns the group even when it has ended, so a chain of calls doesn't break.
   */
  Add(action: CAction): this {
    if (this.CheckProxyExist()) engine.JsActionSimultaneouslyAdd(this.engineHandle, handleOf(action));
    return this;
  }

  /**
   * Parts of 0.2 and 0.4 seconds make a group that ends after 0.4.
   */
  GetDurationTime(): number {
    return this.CheckProxyExist() ? engine.JsActionSimultaneouslyGetDurationTime(this.engineHandle) : 0;
  }

  GetCopy(): CActionSimultaneously {
    return new CActionSimultaneously(this.GetProxyCopy()!);
  }
}

function proxyOf(arg: CAction[] | CProxy): CProxy {
  if (Array.isArray(arg)) return new CProxy(engine.JsActionSimultaneously(arg.map((action) => handleOf(action))));
  if (isInstance(arg, CProxy)) return arg;
  throw wrongArgument("CActionSimultaneously");
}
