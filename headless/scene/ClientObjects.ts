import type { EngineObject } from "./EngineObject";

/** The engine object that an object of the client stands for. */
export function behind<T extends EngineObject>(object: unknown): T | null {
  const { proxy } = (object ?? {}) as { proxy?: { Get(): unknown } | null };
  return (proxy?.Get() as T | null | undefined) ?? null;
}

/**
 * The client's objects behind one engine object. Every one of them is told of the deletion; only the active one has
 * its operations called by name. Lookups make wrappers by the thousand, so the others are held weakly.
 */
export class ClientObjects {
  active: object | null = null;
  /** True when the engine must not call operations by name any more. */
  isSilent = false;

  private passive: WeakRef<object>[] = [];
  private roomFor = 16;

  add(object: object) {
    if (this.passive.length >= this.roomFor) {
      this.passive = this.passive.filter((ref) => ref.deref());
      this.roomFor = Math.max(16, this.passive.length * 2);
    }
    this.passive.push(new WeakRef(object));
  }

  all(): Set<object> {
    const objects = new Set<object>();
    for (const ref of this.passive) {
      const object = ref.deref();
      if (object) objects.add(object);
    }
    if (this.active) objects.add(this.active);
    return objects;
  }
}
