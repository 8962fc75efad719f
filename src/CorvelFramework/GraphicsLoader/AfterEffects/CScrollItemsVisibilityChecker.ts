import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { AECompitem } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitem";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/**
 * Raises `EVENT_ON_SHOW` and `EVENT_ON_HIDE` on the items of a box that lies inside an item of a scrolled list, when
 * they come into the area of `sprite` and leave it. Add it to the art that holds the box.
 */
export class CScrollItemsVisibilityChecker extends CNode {
  constructor(sprite: CSprite, compitem: AECompitem) {
    super(new CProxy(engine.JsScrollItemsVisibilityChecker(handleOf(sprite), handleOf(compitem))));
  }

  SetIsIdle(isIdle: boolean) {
    engine.JsScrollItemsVisibilityChecker_SetIsIdle(this.engineHandle, isIdle);
  }
}
