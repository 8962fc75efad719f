import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import type { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** The page header around the web build. It fades together with the sprites that are registered here. */
export class CWebHeader extends CNode {
  static Get(): CWebHeader {
    return keptUntilDeleted("webHeader", CWebHeader, () => new CWebHeader(new CProxy(engine.JsWebHeaderGet())));
  }

  AddFadeSyncSprite(sprite: CSprite) {
    engine.JsWebHeaderAddFadeSyncSprite(this.engineHandle, handleOf(sprite));
  }

  RemoveFadeSyncSprite(sprite: CSprite) {
    engine.JsWebHeaderRemoveFadeSyncSprite(this.engineHandle, handleOf(sprite));
  }
}
