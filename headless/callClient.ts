import { engine } from "#engine";
import type { World } from "./World";

/**
 * Calls an operation of one of the objects that the client publishes for the engine. Where the client has not (yet)
 * published it, nothing happens.
 */
export function callClient(world: World, object: string, operation: string, ...args: unknown[]): unknown {
  const published = engine.global_objects.exports as Record<string, Record<string, unknown>> | undefined;
  const method = published?.[object]?.[operation];
  return typeof method === "function" ? world.guard(() => method.apply(published?.[object], args)) : undefined;
}
