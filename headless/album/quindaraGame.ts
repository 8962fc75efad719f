import type { QuindaraRecord } from "#servers/albums";
import { quindaraConfig, quindaraFiles } from "../art/quindara";
import type { Host } from "../Host";
import { EngineSprite } from "../scene/EngineSprite";
import { openAlbumGame, prepareAlbumGame } from "./albumGame";

/** Does for the second album what `prepareAlbumGame` does for the first. `leaveAlbumGame` serves both. */
export function prepareQuindaraGame(host: Host) {
  prepareAlbumGame(host, quindaraFiles);
}

/** Opens a machine with the second album; `record` is the same as for `openAlbumGame`. */
export function openQuindaraGame(host: Host, record: QuindaraRecord | null = {}, coins = 0, engineId = 7003) {
  const machine = openAlbumGame(host, record, coins, { engineId, config: quindaraConfig });
  // The album makes a picture of the skin's content, so there has to be some.
  machine.skin.normal.addChild(new EngineSprite(host.world));
  return machine;
}
