import { EngineNode } from "../scene/EngineNode";

/** What the engine knows of collectible items that are shown outside of their features. */
export class MetaItems extends EngineNode {
  readonly knownFeatureTypes = new Set<number>();
}
