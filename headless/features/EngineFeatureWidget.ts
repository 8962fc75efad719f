import type { FeatureWidgetCalls } from "#engine/client";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";

/** The widget of a feature, with the badges that the engine draws on it. */
export class EngineFeatureWidget extends EngineSprite {
  declare readonly client: ClientObjects<FeatureWidgetCalls>;
  collectedItems = 0;
  hasDotBadge = false;
}
