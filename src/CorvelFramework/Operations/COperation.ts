import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/**
 * Background work that a queue starts. The queue waits until somebody finishes or cancels the operation. The wrapper
 * isn't told when the engine deletes the operation: owners use `SetOnDeleteHandler` for that.
 */
export class COperation {
  readonly proxy: CProxy;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("COperation");
    this.proxy = arg;
  }

  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  SetOnDeleteHandler(node: CNode, callback: () => void) {
    engine.JsOperation_SetOnDeleteHandler(this.engineHandle, handleOf(node), callback);
  }

  AddHandlerForEvent(eventId: number, obj: CNode, callback: () => void): this {
    engine.JsNodeAddHandlerForEvent(this.engineHandle, eventId, handleOf(obj), callback);
    return this;
  }

  Finish() {
    engine.JsOperation_Finish(this.engineHandle);
  }

  Cancel() {
    engine.JsOperation_Cancel(this.engineHandle);
  }
}
