import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import type { CSprite } from "#CorvelFramework/CSprite";
import { engine } from "#engine";

/** The page header around the web build. It fades together with the sprites that are registered here. */
export class CWebHeader extends CNode {
  static Get(): CWebHeader {
    instance ??= new CWebHeader(new CProxy(engine.JsWebHeaderGet()));
    return instance;
  }

  AddFadeSyncSprite(sprite: CSprite) {
    engine.JsWebHeaderAddFadeSyncSprite(this.engineHandle, sprite.engineHandle);
  }

  RemoveFadeSyncSprite(sprite: CSprite) {
    engine.JsWebHeaderRemoveFadeSyncSprite(this.engineHandle, sprite.engineHandle);
  }
}

let instance: CWebHeader | undefined;
