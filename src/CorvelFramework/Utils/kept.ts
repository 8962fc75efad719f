import type { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import type { Exports, GlobalObjects, Statics } from "#engine/globalObjects";

declare module "#engine/globalObjects" {
  interface Statics {
    /** The prototypes of classes that a reload of the code has replaced. */
    replacedClasses?: WeakSet<object>;
  }
}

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
 * The one instance of a class, kept under its key in `global_objects`, or in another `record` that outlives a reload of
 * the code. After a reload, the instance has the operations of the newer class.
 */
export function keptInstance<K extends keyof R, R extends object = GlobalObjects>(
  key: K,
  Class: abstract new (...args: never[]) => NonNullable<R[K]>,
  make = () => new (Class as new () => NonNullable<R[K]>)(),
  record = engine.global_objects as R,
): NonNullable<R[K]> {
  record[key] ??= make();
  return rebind(record[key] as NonNullable<R[K]>, Class);
}

/**
 * The wrapper of an object of which the engine has at most one. It is kept as by `keptInstance`, until the object is
 * deleted. `find` makes the wrapper, or returns null while there is no such object.
 */
export function keptUntilDeleted<T extends CNode, Found extends T | null>(
  key: string,
  Class: abstract new (...args: never[]) => T,
  find: () => Found,
  record: object = statics(),
): T | Found {
  const objects = record as Record<string, T | null | undefined>;
  const known = objects[key];
  // A wrapper that was made while its object was being deleted is still here, but has lost its `proxy`.
  if (known?.proxy) return rebind(known, Class);
  const found = find();
  // A wrapper without a handle isn't kept: the engine may make the object later.
  if (!found?.proxy?.Get()) return found;
  objects[key] = found;
  found.SetOnDeleteHandler(found, () => {
    if (objects[key] === found) objects[key] = null;
  });
  return found;
}

/**
 * Gives an object of an earlier load of the code the operations of the class that is loaded now. Does nothing if
 * `Class` has been replaced itself: callbacks of an earlier load still pass such classes.
 */
export function rebind<T extends object>(object: T, Class: abstract new (...args: never[]) => T): T {
  const { prototype } = Class;
  const current = Object.getPrototypeOf(object);
  if (current === prototype) return object;
  statics().replacedClasses ??= new WeakSet();
  const replaced = statics().replacedClasses!;
  if (replaced.has(prototype)) return object;
  replaced.add(current);
  handOn(current, prototype);
  return Object.setPrototypeOf(object, prototype);
}

/** Copies the operations that the newer code lacks: callbacks of the earlier load may still call them. */
function handOn(older: object, newer: object) {
  for (let at = older; at; at = Object.getPrototypeOf(at)) {
    for (const name of Object.getOwnPropertyNames(at)) {
      if (name in newer) continue;
      const operation = Object.getOwnPropertyDescriptor(at, name)!;
      // Newer code may have a field in place of a getter, and assign to it.
      if (operation.get) operation.set ??= fieldSetter(name);
      Object.defineProperty(newer, name, operation);
    }
  }
}

function fieldSetter(name: string) {
  return function (this: object, value: unknown) {
    Object.defineProperty(this, name, { value, writable: true, enumerable: true, configurable: true });
  };
}
