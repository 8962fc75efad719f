import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { engine } from "#engine";

/** Shows a picture in a place of the art. Without a path, the place keeps what it shows. */
export function showPicture(place: AELayer | null | undefined, path: string) {
  if (path) place?.ChangeSource(new CSprite(path), engine.ETtype.ET_Sprite);
}
