import { EngineNode } from "../scene/EngineNode";

/** Keeps records that features leave for each other, one of each kind. */
export class SharedStorage extends EngineNode {
  readonly records = new Map<number, string>();
}
