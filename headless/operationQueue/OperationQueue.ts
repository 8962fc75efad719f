import { EngineObject } from "../scene/EngineObject";
import type { Ticking } from "../World";
import type { Operation } from "./Operation";

/** Runs operations one at a time, in their order. They belong to the queue and go with it. */
export class OperationQueue extends EngineObject implements Ticking {
  /** Goes away by itself when its work is done. */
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

  /** The running operation comes to its end; no other one starts. */
  stop() {
    this.world.updates.delete(this);
  }

  /** Operations that end at once share a frame. */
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
