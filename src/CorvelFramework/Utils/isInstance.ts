/**
 * Whether `value` is an instance of `Class`, also of the same class in an earlier load of the code: objects that are
 * kept in `global_objects` outlive their classes.
 */
export function isInstance<T>(value: unknown, Class: abstract new (...args: never[]) => T): value is T {
  if (value instanceof Class) return true;
  if (typeof value !== "object" || value === null) return false;
  for (let at = Object.getPrototypeOf(value); at; at = Object.getPrototypeOf(at)) {
    if (at.constructor?.name === Class.name) return true;
  }
  return false;
}
