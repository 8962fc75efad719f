import type { EventValue } from "#engine";
import type { EngineAction } from "../actions/EngineAction";
import { type Answer, type Args, ClientObjects } from "./ClientObjects";
import { copyNode } from "./copyNode";
import { EngineObject } from "./EngineObject";
import type { HandlerList } from "./HandlerList";

/** What an event carries: nothing, a value, or a node. */
export type EventParam = EventValue | EngineNode | undefined;

/** A node of the scene tree, with children, events by number or name, actions, and the client's objects for it. */
export class EngineNode extends EngineObject {
  parent: EngineNode | null = null;
  /** The children in the order in which they are drawn. */
  children: EngineNode[] = [];
  zOrder = 0;
  isPaused = false;
  isTouchesOn = true;
  /** True while a popup or the waiting indicator over the node takes all touches. */
  isCovered = false;
  /** Whether the node belongs to the tree for automated tests. */
  isTestNode = false;

  /** The client's objects for this node. Subclasses declare the operations that the engine calls in them. */
  readonly client: ClientObjects = new ClientObjects(this.world);
  actions: EngineAction[] = [];
  private readonly events = new Map<number | string, HandlerList<[EventParam]>>();
  readonly #ticking = { tick: (dt: number) => this.runActions(dt) };
  readonly #updating = { tick: (dt: number) => this.call("Update", dt) };

  // Hierarchy

  addChild(child: EngineNode, zOrder = child.zOrder) {
    if (child.isDeleted || child === this || child.contains(this)) return;
    child.detach();
    child.parent = this;
    child.zOrder = zOrder;
    const next = this.children.findIndex((other) => other.zOrder > zOrder);
    this.children.splice(next < 0 ? this.children.length : next, 0, child);
  }

  detach() {
    const siblings = this.parent?.children;
    siblings?.splice(siblings.indexOf(this), 1);
    this.parent = null;
  }

  /** Whether `node` is this node or lies below it. */
  contains(node: EngineNode): boolean {
    for (let at: EngineNode | null = node; at; at = at.parent) if (at === this) return true;
    return false;
  }

  /** The nodes below this one, outer ones first. */
  *descendants(): Generator<EngineNode> {
    let level = this.children;
    while (level.length) {
      yield* level;
      level = level.flatMap((node) => node.children);
    }
  }

  /** Whether the node hangs in the scene that is drawn. */
  get isInScene() {
    return this.world.root.contains(this);
  }

  /** Whether the node or one above it is paused. */
  get isStopped(): boolean {
    return this.isPaused || (this.parent?.isStopped ?? false);
  }

  /** Whether touches reach the node: neither it nor one above it refuses them. */
  get isTouchable(): boolean {
    return this.isTouchesOn && !this.isCovered && (this.parent?.isTouchable ?? true);
  }

  copy(): this {
    return copyNode(this);
  }

  // Client objects

  /** Calls an operation of the active client object, if it has one of that name. */
  call<Calls extends object, Name extends keyof Calls>(
    this: { client: ClientObjects<Calls> },
    name: Name,
    ...args: Args<Calls[Name]>
  ): Answer<Calls[Name]> | undefined {
    return this.client.call(name, ...args);
  }

  /** Leaves a step to the active client object. Without one, or while it is silent, the engine runs `own`. */
  step<Calls extends object, Name extends keyof Calls>(
    this: { client: ClientObjects<Calls> },
    name: Name,
    own: () => Answer<Calls[Name]>,
    ...args: Args<Calls[Name]>
  ): Answer<Calls[Name]> | undefined {
    return this.client.step(name, own, ...args);
  }

  setUpdating(isUpdating: boolean) {
    if (isUpdating) this.world.updates.add(this.#updating);
    else this.world.updates.delete(this.#updating);
  }

  // Events

  event(id: number | string): HandlerList<[EventParam]> {
    const list = this.events.get(id) ?? this.handlers<[EventParam]>();
    this.events.set(id, list);
    return list;
  }

  raise(id: number | string, param?: EventParam) {
    this.events.get(id)?.run(param);
  }

  removeAllEvents() {
    for (const list of this.events.values()) list.clear();
  }

  // Actions

  addAction(action: EngineAction) {
    action.startOn(this);
    this.actions.push(action);
    this.world.actions.add(this.#ticking);
  }

  clearActions() {
    for (const action of [...this.actions]) action.delete();
  }

  private runActions(dt: number) {
    if (this.isStopped) return;
    for (const action of [...this.actions]) action.tick(dt);
    if (!this.actions.length) this.world.actions.delete(this.#ticking);
  }

  protected override wasDeleted() {
    this.detach();
    this.setUpdating(false);
    for (const object of this.client.all()) this.world.guard(() => object.OnDeleteNodeInternal?.());
    this.client.active = null;
    this.clearActions();
    this.world.actions.delete(this.#ticking);
    for (const child of [...this.children]) child.delete();
  }
}
