import type { QuindaraRecord } from "#servers/albums";
import { albumFiles, albumGameArt, albumGameConfig } from "../art/album";
import { controlPanelArt } from "../art/controlPanel";
import { GamePackages } from "../downloads/GamePackages";
import type { Host } from "../Host";
import { Server } from "../network/Server";
import { PlayerAccount } from "../player/PlayerAccount";
import { PopupQueue } from "../popups/PopupQueue";
import { LayerName } from "../reels/ParseLayer";
import type { EngineGame } from "../slot/EngineGame";
import type { Machine } from "../slot/machine";
import { SlotMachines } from "../slot/SlotMachines";
import { SlotServer, type SpinResult } from "../slot/SlotServer";
import { AlbumServer } from "./AlbumServer";

export const GAME = 9;
export const REWARD_GAME = 216;
/** The id of the symbol that brings coins for the album. */
export const PEARL = 3;

const cardPackStore = [
  { packTypeId: 1, price: 100 },
  { packTypeId: 2, price: 300 },
];

type AlbumMachine = Partial<Omit<Machine, "config">> & { config?: typeof albumGameConfig };

/** Puts everything on the device that a machine with the album needs, and gives the player a million coins. */
export function prepareAlbumGame(host: Host, files = albumFiles) {
  host.art({ ...controlPanelArt, ...albumGameArt });
  Object.assign(host.get(PlayerAccount), { balance: 1_000_000, serverBalance: 1_000_000 });
  host.get(GamePackages).declare(REWARD_GAME, { files }).install();
  host.get(SlotMachines).installed.set(REWARD_GAME, {});
}

/** Opens a machine with the album. `record` adds to the record that the server sends of the album; null for none. */
export function openAlbumGame(host: Host, record: QuindaraRecord | null = {}, coins = 0, settings: AlbumMachine = {}) {
  const { config = albumGameConfig } = settings;
  const feature = record && { rewardGameId: REWARD_GAME, cardPackStore, lastVersion: 1, ...record };
  const features = { [config.common.path.protocol]: feature };
  host.get(SlotServer).opening = { features, pots: [{ total: 1000, collected: coins }] };
  host.get(AlbumServer).coins = coins;
  const machine: EngineGame = host.get(SlotMachines).open({
    gameId: GAME,
    engineId: 7002,
    skin: "album_game.xsp",
    symbols: ["coral", "fish", "turtle", "watermark"].map((type) => ({
      type,
      layers: { [LayerName.NORMAL_LAYER]: `${type}.xae` },
    })),
    ...settings,
    config,
  });
  host.advance(0.5);
  return machine;
}

/** The result of a spin that brings coins for either album. `items` says how many, reel by reel from the first. */
export function pearls(host: Host, items: number[], more: SpinResult = {}): SpinResult {
  const server = host.get(AlbumServer);
  server.coins += items.reduce((sum, count) => sum + count, 0);
  return {
    wheels: Array.from({ length: 5 }, (_, reel) => [0, items[reel] === undefined ? 1 : PEARL, 2]),
    pots: [{ collected: server.coins, items: items.map((value) => ({ value })) }],
    features: { gloomdex: {}, albumsFeature: {} },
    ...more,
  };
}

/** Closes the machine and resets its servers. */
export function leaveAlbumGame(host: Host) {
  host.get(SlotMachines).close();
  host.get(PopupQueue).closeAll();
  host.advance(1);
  host.get(GamePackages).games.get(REWARD_GAME)?.deleteFiles();
  host.get(SlotServer).reset();
  host.get(SlotServer).opening = {};
  host.get(AlbumServer).reset();
  host.get(Server).reset();
}
