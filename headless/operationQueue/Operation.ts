import { EngineNode } from "../scene/EngineNode";

/** A unit of background work. A queue starts it, and goes on when it is deleted: at its end, or cancelled. */
export abstract class Operation extends EngineNode {
  abstract start(): void;
}

/** Leaves the work to a function of the client, which finishes the operation. */
export class RunFunctionOperation extends Operation {
  run = () => {};

  start() {
    this.world.guard(this.run);
  }
}
