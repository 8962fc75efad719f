import type { Handle } from "./values";

/** Units of background work, and the queues that run them one at a time. */
export interface OperationQueueOperations {
  /** How urgent a download is. */
  eDownloadPriority: Record<"eDP_Low" | "eDP_Normal" | "eDP_High", number>;

  JsOperation_SetOnDeleteHandler(operation: Handle, listener: Handle, callback: () => void): void;
  JsOperation_Finish(operation: Handle): void;
  JsOperation_Cancel(operation: Handle): void;
  /** An operation whose start calls `run`; it goes on until it is finished or cancelled. */
  JsOperationRunFunction(run: () => void): Handle;

  /** Downloads an archive and unpacks it into a folder. */
  JsOperationLoadPack(url: string, path: string, priority: number): Handle;
  /** As `JsOperationLoadPack`, with an address below the engine's content-delivery base. */
  JsOperationLoadPackCDN(url: string, path: string, priority: number): Handle;
  JsOperationLoadPack_GetPath(operation: Handle): string;
  JsOperationLoadPack_GetUrl(operation: Handle): string;
  /** `isLoaded` returns whether the pack is there already; then nothing is downloaded. */
  JsOperationLoadPack_SetCheckLoadedFunc(operation: Handle, isLoaded: () => boolean): void;
  /** `callback` is called when the pack has been downloaded and unpacked, before the events that report it. */
  JsOperationLoadPack_SetSuccessfulLoadedFunc(operation: Handle, callback: () => void): void;

  JsOperationQueue_CreateOperationQueue(autoDelete: boolean): Handle;
  JsOperationQueue_AddOperation(queue: Handle, operation: Handle): boolean;
  JsOperationQueue_Start(queue: Handle): void;
  JsOperationQueue_Pause(queue: Handle): void;
  JsOperationQueue_Resume(queue: Handle): void;
  JsOperationQueue_Stop(queue: Handle): void;
  JsOperationQueue_Delete(queue: Handle): void;
  JsOperationQueue_SetOnDeleteHandler(queue: Handle, listener: Handle, callback: () => void): void;

  JsOperationQueueLoadPacks_CreateOperationQueueLoadPacks(operations: Handle[], isProcessingProgress: boolean): Handle;
  JsOperationQueueLoadPacks_Start(queue: Handle): void;

  // Operations that are known by type and name. Those of one type start one at a time, higher priorities first.

  JsCustomOperations_Add(
    type: number,
    name: string,
    priority: number,
    listener?: Handle,
    onStart?: (() => void) | null,
  ): void;
  /** Whether there is such an operation; with `inQueue`, only if it still waits. */
  JsCustomOperations_HasOperation(type: number, name: string, inQueue: boolean): boolean;
  JsCustomOperations_HasHandler(type: number, name: string): boolean;
  JsCustomOperations_SetHandler(type: number, name: string, listener: Handle, onStart: () => void): void;
  /** Lets the operation start when its turn comes. */
  JsCustomOperations_AllowStart(type: number, name: string): void;
  /** Starts the operation, whatever else is running. */
  JsCustomOperations_ForceStart(type: number, name: string): void;
  /** Ends the operation, or takes it out of the queue. */
  JsCustomOperations_Remove(type: number, name: string): void;
}
