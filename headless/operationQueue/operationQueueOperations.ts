/*
 * Gives the client its calls for background work, such as loading packs. The client creates
 * operations, adds them to a queue and starts the queue, whose tick then starts them one at a
 * time. Deletion is the only sign that an operation has ended: the queue listens to it and then
 * becomes free for the next one. Custom operations don't pass through these queues but through a
 * separate object, which finds them by type and name.
 */
import type { OperationQueueOperations } from "#engine/operationQueue";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { CustomOperations } from "./CustomOperations";
import { LoadPackOperation } from "./LoadPackOperation";
import { type Operation, RunFunctionOperation } from "./Operation";
import { OperationQueue } from "./OperationQueue";

export function operationQueueOperations(world: World): OperationQueueOperations {
  const loadPack = (url: string, folder: string) => Object.assign(new LoadPackOperation(world), { url, folder });

  const custom = world.get(CustomOperations);

  return {
    eDownloadPriority: { eDP_Low: 0, eDP_Normal: 1, eDP_High: 2 },

    JsOperation_SetOnDeleteHandler: (operation: Operation, listener: EngineObject, callback) =>
      operation.onDelete.add(listener, callback),
    // Finishing and cancelling are the same deletion, so a handler for the deletion can't tell
    // from it which of the two took place.
    JsOperation_Finish: (operation: Operation) => operation.delete(),
    JsOperation_Cancel: (operation: Operation) => operation.delete(),
    // Nothing ends this operation when `run` returns. Until the client finishes or cancels it, the
    // queue starts no other.
    JsOperationRunFunction: (run) => Object.assign(new RunFunctionOperation(world), { run }),

    JsOperationLoadPack: loadPack,
    JsOperationLoadPackCDN: loadPack,
    JsOperationLoadPack_GetPath: (operation: LoadPackOperation) => operation.folder,
    JsOperationLoadPack_GetUrl: (operation: LoadPackOperation) => operation.url,
    // The check runs when the operation starts, so it has to be set before that. If it returns
    // true, nothing is downloaded, but the events for success are still raised.
    JsOperationLoadPack_SetCheckLoadedFunc: (operation: LoadPackOperation, isLoaded) => {
      operation.isLoaded = isLoaded;
    },
    // The callback runs only after a download that was unpacked, before the events for success; it
    // is skipped if the pack was loaded already.
    JsOperationLoadPack_SetSuccessfulLoadedFunc: (operation: LoadPackOperation, callback) => {
      operation.onLoaded = callback;
    },

    JsOperationQueue_CreateOperationQueue: (isAutoDelete) => Object.assign(new OperationQueue(world), { isAutoDelete }),
    // Returns false, and adds nothing, if the queue or the operation is already being deleted.
    JsOperationQueue_AddOperation: (queue: OperationQueue, operation: Operation) => queue.add(operation),
    JsOperationQueue_Start: (queue: OperationQueue) => queue.start(),
    // A paused queue remains among the world's updates, so resuming is enough to go on. After a
    // stop, it has to be started again. Neither interrupts the running operation.
    JsOperationQueue_Pause: (queue: OperationQueue) => {
      queue.isPaused = true;
    },
    JsOperationQueue_Resume: (queue: OperationQueue) => {
      queue.isPaused = false;
    },
    JsOperationQueue_Stop: (queue: OperationQueue) => queue.stop(),
    // Also deletes the running operation and those that wait.
    JsOperationQueue_Delete: (queue: OperationQueue) => queue.delete(),
    JsOperationQueue_SetOnDeleteHandler: (queue: OperationQueue, listener: EngineObject, callback) =>
      queue.onDelete.add(listener, callback),

    // The queue keeps `isAutoDelete` at true, so it goes once its operations have ended. Made from
    // an empty list, it stays, since it has never worked.
    JsOperationQueueLoadPacks_CreateOperationQueueLoadPacks: (operations: Operation[]) => {
      const queue = new OperationQueue(world);
      for (const operation of operations) queue.add(operation);
      return queue;
    },
    JsOperationQueueLoadPacks_Start: (queue: OperationQueue) => queue.start(),

    JsCustomOperations_Add: (type, name, priority, listener?: EngineObject, onStart?) => {
      custom.add(type, name, priority);
      if (listener && onStart) custom.setHandler(type, name, listener, onStart);
    },
    // With `inQueue`, an operation that is already running doesn't count: the answer is false for
    // it, but true without the flag.
    JsCustomOperations_HasOperation: (type, name, inQueue) => {
      const operation = custom.find(type, name);
      return operation !== undefined && !(inQueue && operation.isRunning);
    },
    JsCustomOperations_HasHandler: (type, name) => Boolean(custom.find(type, name)?.start),
    JsCustomOperations_SetHandler: (type, name, listener: EngineObject, onStart) =>
      custom.setHandler(type, name, listener, onStart),
    JsCustomOperations_AllowStart: (type, name) => custom.allow(type, name),
    JsCustomOperations_ForceStart: (type, name) => custom.force(type, name),
    JsCustomOperations_Remove: (type, name) => custom.remove(type, name),
  };
}
