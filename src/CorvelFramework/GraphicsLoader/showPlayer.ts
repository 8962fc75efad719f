import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";

/** Shows a composition in a place of the art. Null without the place or the file: then the art keeps what it shows. */
export function showPlayer(place: AELayer | null | undefined, path: string): CAEPlayer | null {
  if (!place || !path || !new CFile(path).IsExist()) return null;
  const player = new CAEPlayer(path);
  place.ChangeSource(player, engine.ETtype.ET_AEPlayer);
  return player;
}
