import { EngineSprite } from "../scene/EngineSprite";

/** The widget of a feature, with the badges that the engine draws on it. */
export class EngineFeatureWidget extends EngineSprite {
  collectedItems = 0;
  hasDotBadge = false;
}
