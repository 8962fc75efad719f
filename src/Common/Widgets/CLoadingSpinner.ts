import { CLoaderActivity } from "#CorvelFramework/Activity/CLoaderActivity";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Shows the engine's loading indicator under a node. */
export class CLoadingSpinner extends CSprite {
  /** `type` is a size of `eLoaderActivityType`. */
  static AddActivity(
    parent: CNode,
    type: number,
    position: readonly number[],
    switchOffTouches = true,
  ): CLoaderActivity {
    const [x, y] = [position[0]!, position[1]!];
    return new CLoaderActivity(
      new CProxy(engine.JsLoadingSpinnerAddActivity(handleOf(parent), type, x, y, switchOffTouches)),
    );
  }

  static RemoveActivity(parent: CNode, switchOnTouches = true) {
    engine.JsLoadingSpinnerRemoveActivity(handleOf(parent), switchOnTouches);
  }
}
