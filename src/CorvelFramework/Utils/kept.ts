import { engine } from "#engine";
import type { Exports, GlobalObjects, Statics } from "#engine/globalObjects";

/** Makes an entry object reachable for the engine; a reload of the code replaces it. */
export function publish<K extends keyof Exports>(name: K, value: Exports[K]) {
  engine.global_objects.exports ??= {};
  engine.global_objects.exports[name] = value;
}

export function statics(): Statics {
  engine.global_objects.statics ??= {};
  return engine.global_objects.statics;
}

/** The object under a key of `global_objects`, made when it is first asked for. It outlives a reload of the code. */
export function kept<K extends keyof GlobalObjects>(key: K, make: () => NonNullable<GlobalObjects[K]>) {
  const objects = engine.global_objects;
  objects[key] ??= make();
  return objects[key] as NonNullable<GlobalObjects[K]>;
}

/**
 * The one instance of a class, under a key of `global_objects`. After a reload of the code it answers with the operations
 * that are loaded by then.
 */
export function keptInstance<K extends keyof GlobalObjects>(
  key: K,
  Class: new () => NonNullable<GlobalObjects[K]>,
  make = () => new Class(),
): NonNullable<GlobalObjects[K]> {
  return rebind(kept(key, make), Class);
}

/** Lets an object of an earlier load of the code answer with the operations of the class that is loaded now. */
export function rebind<T extends object>(object: T, Class: abstract new (...args: never[]) => T): T {
  if (Object.getPrototypeOf(object) !== Class.prototype) Object.setPrototypeOf(object, Class.prototype);
  return object;
}
