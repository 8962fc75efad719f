/*
 * Turns a list of pack operations into an engine queue and starts it. The static factory swaps the
 * wrappers for their handles, has the engine build the queue and wraps the result, so the list is
 * complete before `Start` is called.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import type { COperationLoadPack } from "#CorvelFramework/Operations/COperationLoadPack";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/** Loads a fixed list of packs, one after another. */
export class COperationQueueLoadPacks {
  readonly proxy: CProxy;

  constructor(arg: CProxy) {
    // The text names the class without its leading C, and a test compares it literally.
    if (!isInstance(arg, CProxy)) throw wrongArgument("OperationQueueLoadPacks");
    this.proxy = arg;
  }

  /**
   * Asked from the proxy at each use, so no copy of the handle is kept here.
   */
  get engineHandle(): Handle {
    return this.proxy.Get()!;
  }

  static CreateOperationQueueLoadPacks(
    operations: readonly COperationLoadPack[],
    isProcessingProgress = false,
  ): COperationQueueLoadPacks {
    const handles = operations.map((operation) => handleOf(operation));
    const queue = engine.JsOperationQueueLoadPacks_CreateOperationQueueLoadPacks(handles, isProcessingProgress);
    return new COperationQueueLoadPacks(new CProxy(queue));
  }

  Start() {
    engine.JsOperationQueueLoadPacks_Start(this.engineHandle);
  }
}
