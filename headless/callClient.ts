import { engine } from "#engine";
import type { PublishedCalls } from "#engine/client";
import type { Answer, Args } from "./scene/ClientObjects";
import type { World } from "./World";

/**
 * Calls an operation of one of the objects that the client publishes for the engine. Where the client has not (yet)
 * published it, nothing happens.
 */
export function callClient<Entry extends keyof PublishedCalls, Name extends keyof PublishedCalls[Entry]>(
  world: World,
  entry: Entry,
  name: Name,
  ...args: Args<PublishedCalls[Entry][Name]>
): Answer<PublishedCalls[Entry][Name]> | undefined {
  const published: Partial<PublishedCalls> = engine.global_objects.exports ?? {};
  const object: PublishedCalls[Entry] | undefined = published[entry];
  const operation = object?.[name];
  return typeof operation === "function" ? world.guard(() => operation.apply(object, args)) : undefined;
}
