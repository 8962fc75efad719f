import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { JEvent } from "#CorvelFramework/JEvent";
import { COperation } from "#CorvelFramework/Operations/COperation";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * Work that the client does itself when its turn in the queue comes: a listener of `OnStart` does the work and calls
 * `Finish`, also when it fails, as the queue waits for that.
 */
export class COperationRunEvent extends COperation {
  /** Undefined if the operation wraps one that the engine has made. */
  OnStart?: JEvent;

  constructor(arg: CProxy | CNode) {
    const isWrapped = isInstance(arg, CProxy);
    super(isWrapped ? arg : new CProxy(engine.JsOperationRunFunction(() => this.OnStart?.RunEvent())));
    if (!isWrapped) this.OnStart = new JEvent(arg);
  }
}
