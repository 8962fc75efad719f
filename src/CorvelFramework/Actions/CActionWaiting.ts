/*
 * Creates a pause in the engine, mostly of use as a step between other actions, and lets its time
 * be read and changed while it exists. A number makes a new wait, a proxy is adopted as it is. The
 * engine keeps the times; nothing is stored in this object but the proxy.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Does nothing for a number of seconds. */
export class CActionWaiting extends CAction {
  constructor(arg: number | CProxy) {
    super(proxyOf(arg));
  }

  /**
   * 0 is also the answer after the end, so it doesn't prove that the wait was made with 0.
   */
  GetDurationTime(): number {
    return this.CheckProxyExist() ? engine.JsActionWaitingGetDurationTime(this.engineHandle) : 0;
  }

  GetTime(): number {
    return this.CheckProxyExist() ? engine.JsActionWaitingGetTime(this.engineHandle) : 0;
  }

  SetTime(time: number) {
    if (this.CheckProxyExist()) engine.JsActionWaitingSetTime(this.engineHandle, time);
  }

  /** Lengthens a wait, also one that is under way. */
  AddTime(time: number) {
    // A wait of 0.5 seconds that gets 0.5 more after 0.3 ends 1.0 after its start.
    if (this.CheckProxyExist()) engine.JsActionWaitingAddTime(this.engineHandle, time);
  }

  GetCopy(): CActionWaiting {
    return new CActionWaiting(new CProxy(engine.JsActionGetCopy(this.engineHandle)));
  }
}

function proxyOf(arg: number | CProxy): CProxy {
  if (typeof arg === "number") return new CProxy(engine.JsActionWaiting(arg));
  if (isInstance(arg, CProxy)) return arg;
  throw wrongArgument("CActionWaiting");
}
