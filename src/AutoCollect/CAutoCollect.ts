import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** What collects the player's bonuses while a game runs. Callers only ask whether it is there. */
export class CAutoCollect extends CSprite {
  static Get(): CAutoCollect | null {
    const find = () => wrap(CAutoCollect, engine.JsAutoCollect_Get());
    return keptUntilDeleted("autoCollect", CAutoCollect, find, engine.global_objects);
  }
}
