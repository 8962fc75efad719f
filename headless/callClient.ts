import { engine } from "#engine";
import type { World } from "./World";

/** What the client publishes for the engine under that name. */
export function published(name: string): Record<string, unknown> | undefined {
  return (engine.global_objects.exports as Record<string, Record<string, unknown>> | undefined)?.[name];
}

/**
 * Calls an operation of one of the objects that the client publishes for the engine. Where the client has not (yet)
 * published it, nothing happens.
 */
export function callClient(world: World, object: string, operation: string, ...args: unknown[]): unknown {
  const target = published(object);
  const method = target?.[operation];
  return typeof method === "function" ? world.guard(() => method.apply(target, args)) : undefined;
}
