import type { EngineNode } from "../scene/EngineNode";
import { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";

/** An action of the engine, run by a node or by the action that holds it. */
export abstract class EngineAction extends EngineObject {
  parent: CompositeAction | null = null;
  node: EngineNode | null = null;
  /** The frame in which the action was added. It runs from the next frame on. */
  private startFrame = 0;

  /** Runs the action for `dt` seconds. Returns how many of them were left at its end, or null if it goes on. */
  abstract run(dt: number, node: EngineNode): number | null;

  /** Makes the action ready to run from the beginning. */
  restart() {}

  get duration() {
    return 0;
  }

  abstract copy(): EngineAction;

  startOn(node: EngineNode) {
    this.leave();
    this.node = node;
    this.wasAdded();
  }

  wasAdded() {
    this.startFrame = this.world.frameNumber;
    this.restart();
  }

  get isNew() {
    return this.startFrame === this.world.frameNumber;
  }

  /** Called in each frame for the actions in a node's `actions`. */
  tick(dt: number) {
    if (this.isDeleted || !this.node || this.isNew) return;
    if (this.run(dt, this.node) !== null) this.wasRun();
  }

  /** Called when an action that a node runs has ended. */
  protected wasRun() {
    this.delete();
  }

  /** Removes the action from the node or the action that runs it. */
  leave() {
    if (this.node) this.node.actions = this.node.actions.filter((action) => action !== this);
    this.parent?.remove(this);
    this.node = null;
    this.parent = null;
  }

  protected override wasDeleted() {
    this.leave();
  }
}

/** An action that runs others, its `children`. A deleted child counts as done. All are deleted with this action. */
export abstract class CompositeAction extends EngineAction {
  children: EngineAction[] = [];

  constructor(world: World, children: readonly EngineAction[] = []) {
    super(world);
    for (const child of children) this.add(child);
  }

  add(action: EngineAction, position = -1) {
    action.leave();
    action.parent = this;
    action.wasAdded();
    this.children.splice(position < 0 ? this.children.length : position, 0, action);
  }

  remove(action: EngineAction) {
    this.children = this.children.filter((child) => child !== action);
  }

  clear() {
    for (const child of [...this.children]) child.delete();
  }

  override restart() {
    for (const child of this.children) child.restart();
  }

  protected copyChildren(): EngineAction[] {
    return this.children.map((child) => child.copy());
  }

  protected override wasDeleted() {
    super.wasDeleted();
    this.clear();
  }
}
