import type { EngineNode } from "../scene/EngineNode";
import { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";

/** A timed action: run by a node, or by the action that holds it. */
export abstract class EngineAction extends EngineObject {
  parent: CompositeAction | null = null;
  node: EngineNode | null = null;
  /** The frame in which it was handed over; it runs from the next one on. */
  private startFrame = 0;

  /** Runs for `dt` seconds and answers how much of them it left over when it ended, or null when it goes on. */
  abstract run(dt: number, node: EngineNode): number | null;

  /** Makes it ready to run from the beginning. */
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

  /** One frame of an action that a node runs itself. */
  tick(dt: number) {
    if (this.isDeleted || !this.node || this.isNew) return;
    if (this.run(dt, this.node) !== null) this.wasRun();
  }

  /** The action came to its end on its node. */
  protected wasRun() {
    this.delete();
  }

  /** Leaves the node or the action that runs it. */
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

/** An action that runs others. They belong to it: a deleted one counts as done, and all go with it. */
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
