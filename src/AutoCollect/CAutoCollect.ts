import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** The engine's object that collects the player's bonuses while a game runs. Callers only ask whether there is one. */
export class CAutoCollect extends CSprite {
  static Get(): CAutoCollect | null {
    const find = () => wrap(CAutoCollect, engine.JsAutoCollect_Get());
    return keptUntilDeleted("autoCollect", CAutoCollect, find, engine.global_objects);
  }
}
