/**
 * Remembers the fields of all objects that `root` leads to, also through arrays, maps and sets. The returned function
 * puts them back. `#private` fields, and what only functions know, are out of reach.
 */
export function remember(root: object): () => void {
  const found = new Set([root]);
  const restores: (() => void)[] = [];
  // The loop also comes to the objects that are added meanwhile.
  for (const object of found) {
    if (!Object.isFrozen(object)) restores.push(rememberOne(object));
    for (const value of contentsOf(object)) {
      if (typeof value === "object" && value !== null) found.add(value);
    }
  }
  return () => {
    for (const restore of restores) restore();
  };
}

function contentsOf(object: object): unknown[] {
  if (object instanceof Map) return [...object.keys(), ...object.values()];
  return object instanceof Set ? [...object] : Object.values(object);
}

function rememberOne(object: object): () => void {
  if (object instanceof Map) {
    const entries = [...object];
    return () => {
      object.clear();
      for (const [key, value] of entries) object.set(key, value);
    };
  }
  if (object instanceof Set) {
    const members = [...object];
    return () => {
      object.clear();
      for (const member of members) object.add(member);
    };
  }
  if (Array.isArray(object)) {
    const items = [...object];
    return () => object.splice(0, object.length, ...items);
  }
  const fields = { ...object };
  return () => {
    for (const key of Object.keys(object)) if (!Object.hasOwn(fields, key)) Reflect.deleteProperty(object, key);
    Object.assign(object, fields);
  };
}
