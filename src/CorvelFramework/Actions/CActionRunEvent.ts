/*
 * Makes a callback into an action, so that it can stand as a step between others in a sequence.
 * The engine receives the listener's handle together with the callback, which ties the two: once
 * the listener is deleted, the step no longer calls. `proxyOf` also accepts a proxy, or nothing
 * for an event without a callback.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Calls back when its turn comes, as long as the listener node lives. */
export class CActionRunEvent extends CAction {
  constructor(arg: CNode | CProxy | null = null, callback: (() => void) | null = null) {
    super(proxyOf(arg, callback));
  }

  GetCopy(): CActionRunEvent {
    return new CActionRunEvent(this.GetProxyCopy());
  }
}

function proxyOf(arg: CNode | CProxy | null, callback: (() => void) | null): CProxy {
  // A callback given without a node is not passed on.
  if (arg === null || arg === undefined) return new CProxy(engine.JsActionRunEvent());
  if (isInstance(arg, CProxy)) return arg;
  if (isInstance(arg, CNode)) return new CProxy(engine.JsActionRunEvent(handleOf(arg), callback));
  throw wrongArgument("CActionRunEvent");
}
