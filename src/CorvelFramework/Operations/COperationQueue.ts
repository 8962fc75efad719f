import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import type { COperation } from "#CorvelFramework/Operations/COperation";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/** Runs operations one at a time, in the order in which they were added. More can be added while it runs. */
export class COperationQueue {
  readonly proxy: CProxy;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("COperationQueue");
    this.proxy = arg;
  }

  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  /** With `autoDelete`, the engine deletes the queue when its work is done; else that is left to the caller. */
  static CreateOperationQueue(autoDelete = true): COperationQueue {
    return new COperationQueue(new CProxy(engine.JsOperationQueue_CreateOperationQueue(autoDelete)));
  }

  AddOperation(operation: COperation): boolean {
    return engine.JsOperationQueue_AddOperation(this.engineHandle, handleOf(operation));
  }

  Start() {
    engine.JsOperationQueue_Start(this.engineHandle);
  }

  Pause() {
    engine.JsOperationQueue_Pause(this.engineHandle);
  }

  Resume() {
    engine.JsOperationQueue_Resume(this.engineHandle);
  }

  Stop() {
    engine.JsOperationQueue_Stop(this.engineHandle);
  }

  Delete() {
    engine.JsOperationQueue_Delete(this.engineHandle);
  }

  SetOnDeleteHandler(node: CNode, callback: () => void) {
    engine.JsOperationQueue_SetOnDeleteHandler(this.engineHandle, handleOf(node), callback);
  }
}
