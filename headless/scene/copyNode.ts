import type { EngineNode } from "./EngineNode";
import { EngineObject } from "./EngineObject";
import { HandlerList } from "./HandlerList";

/** The fields that a copy doesn't take over: every object has its own. */
const PERSONAL = ["parent", "client", "actions", "isDying", "isDeleted", "lists", "listsByKey", "events"];

/**
 * Returns the fields that a copy takes over. Callbacks stay with the original, and so does what an object keeps in
 * `#private` fields, such as the movement that it is in.
 */
function copiedFields(from: object): [string, unknown][] {
  const isPersonal = (key: string) => from instanceof EngineObject && PERSONAL.includes(key);
  return Object.entries(from).filter(
    ([key, value]) => !isPersonal(key) && !(value instanceof HandlerList) && typeof value !== "function",
  );
}

/** Copies a node with everything below it, as it is now. References out of the subtree stay as they are. */
export function copyNode<T extends EngineNode>(source: T): T {
  const copies = new Map<unknown, unknown>();
  const nodes = [source, ...source.descendants()];
  for (const node of nodes) {
    const Class = node.constructor as new (world: unknown) => EngineNode;
    copies.set(node, new Class(node.world));
  }

  const copyOf = (value: unknown): unknown => {
    if (typeof value !== "object" || value === null) return value;
    if (copies.has(value)) return copies.get(value);
    if (value instanceof EngineObject || value === source.world) return value;
    if (Array.isArray(value)) return value.map(copyOf);
    if (value instanceof Map) return new Map([...value].map(([key, entry]) => [copyOf(key), copyOf(entry)]));
    if (value instanceof Set) return new Set([...value].map(copyOf));
    const copy = Object.create(Object.getPrototypeOf(value));
    copies.set(value, copy);
    return copyFields(value, copy);
  };
  const copyFields = (from: object, to: object) => {
    for (const [key, value] of copiedFields(from)) (to as Record<string, unknown>)[key] = copyOf(value);
    return to;
  };

  for (const node of nodes) {
    const copy = copies.get(node) as EngineNode;
    copyFields(node, copy);
    for (const child of copy.children) child.parent = copy;
  }
  return copies.get(source) as T;
}

/** Puts a copy of `source`, children included, in the place of what `target` holds. */
export function overwriteNode(target: EngineNode, source: EngineNode) {
  const copy = copyNode(source);
  for (const child of [...target.children]) child.delete();
  for (const [key, value] of copiedFields(copy)) (target as unknown as Record<string, unknown>)[key] = value;
  for (const child of target.children) child.parent = target;
}
