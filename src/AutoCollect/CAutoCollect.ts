import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    autoCollect?: CAutoCollect | null;
  }
}

/** What collects the player's bonuses while a game runs. Callers only ask whether it is there. */
export class CAutoCollect extends CSprite {
  static Get(): CAutoCollect | null {
    const objects = engine.global_objects;
    if (!objects.autoCollect) {
      objects.autoCollect = wrap(CAutoCollect, engine.JsAutoCollect_Get());
      objects.autoCollect?.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => {
        objects.autoCollect = null;
      });
    }
    return objects.autoCollect;
  }
}
