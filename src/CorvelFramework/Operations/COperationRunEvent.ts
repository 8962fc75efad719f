import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { JEvent } from "#CorvelFramework/JEvent";
import { COperation } from "#CorvelFramework/Operations/COperation";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * Work that the client does itself when its turn comes: a listener of `OnStart` does it and calls `Finish`, on every
 * way out, for the queue waits.
 */
export class COperationRunEvent extends COperation {
  /** Only on operations made here, not on wrapped ones. */
  OnStart?: JEvent;

  constructor(arg: CProxy | CNode) {
    const isWrapped = isInstance(arg, CProxy);
    super(isWrapped ? arg : new CProxy(engine.JsOperationRunFunction(() => this.OnStart?.RunEvent())));
    if (!isWrapped) this.OnStart = new JEvent(arg);
  }
}
