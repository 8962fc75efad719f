import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * Runs actions one after another. The engine deletes the sequence at its end, unless it was made with `false`: then it
 * stays on its node and runs actions that are added later.
 */
export class CActionSequence extends CAction {
  constructor(arg: boolean | CAction[] | CProxy = true) {
    super(proxyOf(arg));
  }

  Add(action: CAction, position = -1): this {
    if (this.CheckProxyExist()) engine.JsActionSequenceAdd(this.engineHandle, handleOf(action), position);
    return this;
  }

  Clear() {
    if (this.CheckProxyExist()) engine.JsActionSequenceClear(this.engineHandle);
  }

  IsEmpty(): boolean {
    return this.CheckProxyExist() ? engine.JsActionSequenceIsEmpty(this.engineHandle) : false;
  }

  GetDurationTime(): number {
    return this.CheckProxyExist() ? engine.JsActionSequenceGetDurationTime(this.engineHandle) : 0;
  }

  GetCopy(): CActionSequence {
    return new CActionSequence(this.GetProxyCopy()!);
  }
}

function proxyOf(arg: boolean | CAction[] | CProxy): CProxy {
  if (typeof arg === "boolean") return new CProxy(engine.JsActionSequence(arg));
  if (Array.isArray(arg)) return new CProxy(engine.JsActionSequence(arg.map((action) => handleOf(action))));
  if (isInstance(arg, CProxy)) return arg;
  throw wrongArgument("CActionSequence");
}
