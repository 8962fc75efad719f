import { quindaraConfig, quindaraFiles } from "../art/quindara";
import type { Host } from "../Host";
import { EngineSprite } from "../scene/EngineSprite";
import { openAlbumGame, prepareAlbumGame } from "./albumGame";

/** The same as for the first album. `leaveAlbumGame` serves both. */
export function prepareQuindaraGame(host: Host) {
  prepareAlbumGame(host, quindaraFiles);
}

/** Opens a machine with the second album; `record` adds to what the server says of that at the start. */
export function openQuindaraGame(host: Host, record: object | null = {}, coins = 0) {
  const machine = openAlbumGame(host, record, coins, { engineId: 7003, config: quindaraConfig });
  // The album takes a picture of what lies in the skin.
  machine.skin.normal.addChild(new EngineSprite(host.world));
  return machine;
}
