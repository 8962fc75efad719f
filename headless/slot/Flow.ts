import type { EngineNode } from "../scene/EngineNode";
import { EPSILON, type Ticking } from "../World";

/** What a step waits for: so many seconds, or that something has become true. */
export type Wait = number | (() => boolean);
export type Steps = Generator<Wait, void>;

/**
 * Runs the steps of a node one after another, pauses with the node, and ends when it is deleted. Steps come after the
 * frame's actions: an action that is as long as a wait has ended when the next step begins.
 */
export class Flow implements Ticking {
  private wait: Wait = 0;

  constructor(
    private readonly node: EngineNode,
    private readonly steps: Steps,
  ) {
    node.world.timelines.add(this);
  }

  tick(dt: number) {
    const { node, steps } = this;
    if (node.isDying) return this.end();
    if (node.isStopped || this.isWaiting(dt)) return;
    const next = steps.next();
    if (next.done) this.end();
    else this.wait = next.value;
  }

  private isWaiting(dt: number): boolean {
    if (typeof this.wait === "function") return !this.wait();
    this.wait -= dt;
    return this.wait > EPSILON;
  }

  private end() {
    this.node.world.timelines.delete(this);
  }
}
