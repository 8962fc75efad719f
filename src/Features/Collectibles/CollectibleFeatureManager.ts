import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { keptUntilDeleted, statics } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** Its first letter is the Cyrillic es: the key under which earlier loads of the code left the manager. */
const KEY = "\u0441ollectibleFeatureManager";

/** The engine's manager of collectible features. It listens where a handler must outlive everything else. */
export class CollectibleFeatureManager extends CNode {
  static Get(): CollectibleFeatureManager {
    const find = () => new CollectibleFeatureManager(new CProxy(engine.JsCollectibleFeatureManagerGet()));
    return keptUntilDeleted(KEY, CollectibleFeatureManager, find);
  }
}

statics();
