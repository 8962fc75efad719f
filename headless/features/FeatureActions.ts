import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";

/** The feature actions that servers sent, as the client handed them over. */
export class FeatureActions extends EngineNode {
  readonly received: { data: unknown; action: unknown; request: EngineObject }[] = [];
}
