import type { LogicActionCalls } from "#engine/client";
import { behind } from "../scene/ClientObjects";
import type { EngineNode } from "../scene/EngineNode";
import { CompositeAction, type EngineAction } from "./EngineAction";

/**
 * An action of the client's: told once to run, it lasts until somebody deletes it. It ends by itself with the action
 * inside of it, and when there is nobody to tell.
 */
export class LogicAction extends CompositeAction {
  client: LogicActionCalls | null = null;
  private isStarted = false;
  private isCopying = false;

  run(dt: number, node: EngineNode): number | null {
    if (!this.isStarted) {
      this.isStarted = true;
      this.world.guard(() => this.client?.Run?.());
    }
    const [nested] = this.children;
    const rest = nested ? nested.run(dt, node) : this.client?.Run ? null : dt;
    if (this.isDeleted || (rest === null && !nested?.isDeleted)) return null;
    this.delete();
    return rest ?? dt;
  }

  /** The client makes the copy. Some build it around a copy of the engine's own, and ask for that meanwhile. */
  copy(): EngineAction {
    const { client } = this;
    if (client && !this.isCopying) {
      this.isCopying = true;
      const copy = behind<EngineAction>(this.world.guard(() => client.GetCopyInternal()));
      this.isCopying = false;
      if (copy) return copy;
    }
    return new LogicAction(this.world, this.copyChildren());
  }
}
