import { EngineObject } from "../scene/EngineObject";
import type { Ticking } from "../World";
import type { Operation } from "./Operation";

/** Runs operations one at a time, in their order. They belong to the queue and are deleted with it. */
export class OperationQueue extends EngineObject implements Ticking {
  /** Whether the queue is deleted when its work is done. */
  isAutoDelete = true;
  isPaused = false;
  private hasWorked = false;
  private running: Operation | null = null;
  private waiting: Operation[] = [];

  add(operation: Operation): boolean {
    if (this.isDying || operation.isDying) return false;
    this.waiting.push(operation);
    operation.onDelete.add(this, () => this.remove(operation));
    return true;
  }

  start() {
    if (!this.isDying) this.world.updates.add(this);
  }

  /** Starts no more operations; the running one may still end. */
  stop() {
    this.world.updates.delete(this);
  }

  /** Starts the next operation, and further ones in the same frame if they end at once. */
  tick() {
    while (this.world.updates.has(this) && !this.running && !this.isPaused) {
      const next = this.waiting.shift();
      if (!next) {
        if (this.hasWorked && this.isAutoDelete) this.delete();
        return;
      }
      this.hasWorked = true;
      this.running = next;
      next.start();
    }
  }

  private remove(operation: Operation) {
    if (this.running === operation) this.running = null;
    this.waiting = this.waiting.filter((other) => other !== operation);
  }

  protected override wasDeleted() {
    this.stop();
    for (const operation of [this.running, ...this.waiting]) operation?.delete();
  }
}
