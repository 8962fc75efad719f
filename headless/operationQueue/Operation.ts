import { EngineNode } from "../scene/EngineNode";

/** A unit of background work. It is deleted when it has ended or is cancelled; then its queue starts the next one. */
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
