import type { ClientObject, NodeCalls } from "#engine/client";
import type { World } from "../World";
import type { EngineObject } from "./EngineObject";

/** The engine object that an object of the client stands for. */
export function behind<T extends EngineObject>(object: ClientObject | null | undefined): T | null {
  return (object?.proxy?.Get() as T | null | undefined) ?? null;
}

export type Args<Operation> = Operation extends (...args: infer A) => unknown ? A : never;
export type Answer<Operation> = Operation extends (...args: never[]) => infer A ? A : never;

/**
 * The client's objects for one engine object. Every one of them is told of the deletion; only the active one has its
 * operations called by name. Lookups make wrappers by the thousand, so the others are held weakly.
 */
export class ClientObjects<Calls extends object = NodeCalls> {
  active: Partial<Calls> | null = null;
  /** True when the engine must not call operations by name any more. */
  isSilent = false;

  private passive: WeakRef<Partial<NodeCalls>>[] = [];
  private roomFor = 16;

  constructor(private readonly world: World) {}

  /** Calls an operation of the active object, if it has one of that name. */
  call<Name extends keyof Calls>(name: Name, ...args: Args<Calls[Name]>): Answer<Calls[Name]> | undefined {
    const object = this.isSilent ? null : this.active;
    const operation = object?.[name];
    return typeof operation === "function" ? this.world.guard(() => operation.apply(object, args)) : undefined;
  }

  /** Leaves a step to the active object. Without one, or while it is silent, the engine runs `own`. */
  step<Name extends keyof Calls>(name: Name, own: () => Answer<Calls[Name]>, ...args: Args<Calls[Name]>) {
    return this.active && !this.isSilent ? this.call(name, ...args) : own();
  }

  add(object: Partial<NodeCalls>) {
    if (this.passive.length >= this.roomFor) {
      this.passive = this.passive.filter((ref) => ref.deref());
      this.roomFor = Math.max(16, this.passive.length * 2);
    }
    this.passive.push(new WeakRef(object));
  }

  all(): Set<Partial<NodeCalls>> {
    const objects = new Set<Partial<NodeCalls>>();
    for (const ref of this.passive) {
      const object = ref.deref();
      if (object) objects.add(object);
    }
    if (this.active) objects.add(this.active);
    return objects;
  }
}
