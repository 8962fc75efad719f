import { EngineNode } from "../scene/EngineNode";

/** One record of each kind, left by one feature for the others. */
export class SharedStorage extends EngineNode {
  readonly records = new Map<number, string>();
}
