import type { CNode } from "#CorvelFramework/CNode";
import type { COperation } from "#CorvelFramework/Operations/COperation";
import { COperationQueue } from "#CorvelFramework/Operations/COperationQueue";
import { COperationRunEvent } from "#CorvelFramework/Operations/COperationRunEvent";
import { attempt } from "#CorvelFramework/Utils/attempt";

/** What another feature does when a tab has opened. The function has to finish the operation that it gets. */
export type OpenFunction = (operation: COperation, args: unknown) => void;

/** What other features do when one tab of the store has opened, one after another. */
export class OpenQueue {
  isActive = false;
  readonly queue = COperationQueue.CreateOperationQueue(false);

  constructor(private readonly screen: CNode) {}

  start() {
    this.queue.Start();
    this.isActive = true;
  }

  /** Adds `func`, which is left out if `owner` is deleted before its turn. */
  add(func: OpenFunction, owner: CNode, args: unknown) {
    const operation = new COperationRunEvent(this.screen);
    let isOver = false;
    operation.SetOnDeleteHandler(this.screen, () => {
      isOver = true;
    });
    // The next operation waits for the end of this one, also when `owner` is deleted first or `func` fails.
    const finish = () => {
      if (!isOver) operation.Finish();
    };
    operation.OnStart!.AddEventListener(this.screen, () => {
      if (!owner?.proxy) return finish();
      owner.SetOnDeleteHandler(this.screen, finish);
      const start = () => {
        func(operation, args);
        return true;
      };
      if (!attempt("Cashier: a feature failed on the opening of a tab", start)) finish();
    });
    this.queue.AddOperation(operation);
  }
}
