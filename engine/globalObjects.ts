import type { ClientEntries, PublishedCalls } from "./client";

/**
 * The record that outlives a reload of the client. What an engine finds there stands in `client.ts`. The owner of any
 * other entry declares it from its own file:
 *
 *     declare module "#engine/globalObjects" {
 *       interface GlobalObjects { location?: Location }
 *     }
 */
export interface GlobalObjects extends ClientEntries {
  exports?: Exports;
  statics?: Statics;
  /** Returns what the engine gets for a child when it asks a node for its children. */
  __castToSomething?: <T>(node: T) => T;
}

/** What the client publishes while it loads. Entries that only modules use are declared by their owners. */
export interface Exports extends Partial<PublishedCalls> {}

/** Single instances that are shared by every load of the code. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the owners of the entries
export interface Statics {}
