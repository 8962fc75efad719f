import type { LogicActionCalls } from "#engine/client";
import { behind } from "../scene/ClientObjects";
import type { EngineNode } from "../scene/EngineNode";
import { CompositeAction, type EngineAction } from "./EngineAction";

/**
 * An action of the client's: calls its `Run` once, and ends with the action inside of it. Without such an action, it
 * lasts until somebody deletes it; if it has no `Run` either, it ends at once.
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

  /** Lets the client make the copy. The client may call `copy` meanwhile, to get a copy that the engine makes. */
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
