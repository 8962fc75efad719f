import { engine } from "#engine";

/** The engine's manager of features. */
export class FeatureManager {
  /** Lets the engine create and initialise a feature. */
  static InitFeature(featureId: number): boolean {
    return engine.JsFeatureManager_InitFeature(featureId);
  }
}
