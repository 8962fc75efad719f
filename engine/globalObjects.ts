import type { ClientEntries, PublishedCalls } from "./client";

/**
 * The record that outlives a reload of the layer's code. What an engine finds there stands in `client.ts`. The owner of any
 * other entry declares it from its own file:
 *
 *     declare module "#engine/globalObjects" {
 *       interface GlobalObjects { location?: Location }
 *     }
 */
export interface GlobalObjects extends ClientEntries {
  exports?: Exports;
  statics?: Statics;
  /** What the engine gets to see in the place of a child that it asks a node for. */
  __castToSomething?: <T>(node: T) => T;
}

/** What the layer publishes while it loads. Owners add what only modules use. */
export interface Exports extends Partial<PublishedCalls> {}

/** Single instances that are shared by every load of the code. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the owners of the entries
export interface Statics {}
