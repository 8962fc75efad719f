import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import type { COperation } from "#CorvelFramework/Operations/COperation";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/** Runs operations one at a time, in the order in which they were added, also after the start. */
export class COperationQueue {
  readonly proxy: CProxy;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("COperationQueue");
    this.proxy = arg;
  }

  get handle(): Handle {
    return this.proxy.Get()!;
  }

  /** The engine deletes the queue when its work is done, or leaves that to the caller. */
  static CreateOperationQueue(autoDelete = true): COperationQueue {
    return new COperationQueue(new CProxy(engine.JsOperationQueue_CreateOperationQueue(autoDelete)));
  }

  AddOperation(operation: COperation): boolean {
    return engine.JsOperationQueue_AddOperation(this.handle, operation.handle);
  }

  Start() {
    engine.JsOperationQueue_Start(this.handle);
  }

  Pause() {
    engine.JsOperationQueue_Pause(this.handle);
  }

  Resume() {
    engine.JsOperationQueue_Resume(this.handle);
  }

  Stop() {
    engine.JsOperationQueue_Stop(this.handle);
  }

  Delete() {
    engine.JsOperationQueue_Delete(this.handle);
  }

  SetOnDeleteHandler(node: CNode, callback: () => void) {
    engine.JsOperationQueue_SetOnDeleteHandler(this.handle, node.handle, callback);
  }
}
