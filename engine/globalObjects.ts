/**
 * The record that outlives a reload of the layer's code. The owner of an entry declares it from its own file:
 *
 *     declare module "#engine/globalObjects" {
 *       interface GlobalObjects { location?: Location }
 *     }
 */
export interface GlobalObjects {
  exports?: Exports;
  statics?: Statics;
  /** What the engine gets to see in the place of a child that it asks a node for. */
  __castToSomething?: <T>(node: T) => T;
}

/** The objects through which the engine reaches the layer. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the owners of the entries
export interface Exports {}

/** Single instances that are shared by every load of the code. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the owners of the entries
export interface Statics {}
