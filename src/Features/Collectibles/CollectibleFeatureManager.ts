import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { keptUntilDeleted, statics } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** The first letter is the Cyrillic es, as in earlier loads of the code, which left the manager under this key. */
const KEY = "\u0441ollectibleFeatureManager";

/** The engine's manager of collectible features, and the listener of handlers that must outlive other nodes. */
export class CollectibleFeatureManager extends CNode {
  static Get(): CollectibleFeatureManager {
    const find = () => new CollectibleFeatureManager(new CProxy(engine.JsCollectibleFeatureManagerGet()));
    return keptUntilDeleted(KEY, CollectibleFeatureManager, find);
  }
}

statics();
