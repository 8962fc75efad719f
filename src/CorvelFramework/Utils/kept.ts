// An engine may load the code again while the game runs. All modules then start with new variables and classes, but
// `global_objects` stays. So what must outlive a reload is kept there:
//
// - `kept` is for records, lists and the like,
// - `keptInstance` is for the one instance of a class,
// - `keptUntilDeleted` is for the wrapper of an object of which the engine has at most one.

import type { CNode } from "#CorvelFramework/CNode";
import { rebind } from "#CorvelFramework/Utils/rebind";
import { engine } from "#engine";
import type { Exports, GlobalObjects, Statics } from "#engine/globalObjects";

/** Returns what is kept under a key of `global_objects`; `make` makes it when it is first asked for. */
export function kept<K extends keyof GlobalObjects>(key: K, make: () => NonNullable<GlobalObjects[K]>) {
  const objects = engine.global_objects;
  objects[key] ??= make();
  return objects[key] as NonNullable<GlobalObjects[K]>;
}

/**
 * Returns the one instance of a class. After a reload, it has the operations of the newer class. It is kept in
 * `global_objects`, or in another `record` that outlives a reload.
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
 * Returns the wrapper of an object of which the engine has at most one. It is kept as by `keptInstance`, until the
 * object is deleted. `find` makes the wrapper, or returns null while there is no such object.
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

/** Returns a record in `global_objects` for what has no key of its own there. */
export function statics(): Statics {
  return kept("statics", () => ({}));
}

/** Makes an entry object reachable for the engine; a reload of the code replaces it. */
export function publish<K extends keyof Exports>(name: K, value: Exports[K]) {
  kept("exports", () => ({}))[name] = value;
}
