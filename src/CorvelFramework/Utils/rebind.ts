import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface Statics {
    /** The prototypes of classes that a reload of the code has replaced. */
    replacedClasses?: WeakSet<object>;
  }
}

/**
 * Gives an object of an earlier load of the code the operations of the class that is loaded now. Does nothing if
 * `Class` has been replaced itself: callbacks of an earlier load still pass such classes.
 */
export function rebind<T extends object>(object: T, Class: abstract new (...args: never[]) => T): T {
  const { prototype } = Class;
  const current = Object.getPrototypeOf(object);
  if (current === prototype) return object;
  engine.global_objects.statics ??= {};
  engine.global_objects.statics.replacedClasses ??= new WeakSet();
  const replaced = engine.global_objects.statics.replacedClasses;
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
