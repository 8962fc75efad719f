import { engine } from "#engine";
import { AlbumServer } from "#headless/album/AlbumServer";
import { openAlbumGame, pearls, prepareAlbumGame } from "#headless/album/albumGame";
import { coins, pack } from "#headless/album/albumPlayer";
import { openQuindaraGame, prepareQuindaraGame } from "#headless/album/quindaraGame";
import { controlPanelArt } from "#headless/art/controlPanel";
import { coralReef, coralReefArt, Reef } from "#headless/art/coralReef";
import { lobbyArt } from "#headless/art/lobby";
import { topPanelArt } from "#headless/art/topPanel";
import { Host } from "#headless/Host";
import { LayerName } from "#headless/reels/ParseLayer";
import { SlotServer } from "#headless/slot/SlotServer";
import { buildCodeFiles } from "./build";
import { loadClient, startClient } from "./builtClient";
import { Visitor } from "./Visitor";

const { coral, fish, turtle, anchor, clam, chest } = Reef;

/** Symbols without art, which are printed as their numbers. */
const symbols = Array.from({ length: 10 }, (_, id) => ({ layers: { [LayerName.NORMAL_LAYER]: `${id}.xae` } }));

/**
 * Runs the built client on the headless engine, and prints what a player sees in a machine among the examples. `name`
 * is that of its class. Only `CoralReef` and machines with a card album have art here.
 */
export default async function start(name = "CoralReef") {
  await buildCodeFiles(process.cwd());
  const host = new Host();
  host.art({ ...lobbyArt, ...topPanelArt, ...controlPanelArt });
  loadClient("dist");
  const lobby = startClient(host);
  const visitor = new Visitor(host);
  visitor.waitFor("Lobby");
  const [engineId, Game] = findMachine(name);
  if (name === "CoralReef") {
    host.art(coralReefArt);
    lobby.openGame(coralReef);
    playReef(host, visitor);
  } else if (isKindOf(Game, "GloomdexBase")) {
    prepareAlbumGame(host);
    openAlbumGame(host, {}, 60, { engineId });
    playAlbum(host, visitor, name, "btn_collect_gloomdex");
  } else if (isKindOf(Game, "QuindaraBase")) {
    prepareQuindaraGame(host);
    openQuindaraGame(host, {}, 60, engineId);
    playAlbum(host, visitor, name, "btn_collect_qd");
  } else {
    lobby.openGame({ engineId, symbols });
    play(host, visitor, name);
  }
  visitor.press("btn_lobby");
  visitor.rest("Lobby");
}

/** Returns the engine id and the class of a machine. */
function findMachine(name: string) {
  const games = Object.entries(engine.global_objects.games ?? {});
  const [id, Game] = games.find(([, Game]) => Game.name === name) ?? [];
  const all = games.map(([taken, Game]) => `${taken} ${Game.name}`);
  if (!Game) throw new Error(`No machine has a class "${name}". There are: ${all.join(", ")}`);
  return [Number(id), Game] as const;
}

/** Whether `Game` is the class with this name, or extends it. */
function isKindOf(Game: { name: string } | null, name: string): boolean {
  return Game !== null && (Game.name === name || isKindOf(Object.getPrototypeOf(Game), name));
}

/** Plays a spin that loses, and one that wins. */
function play(host: Host, visitor: Visitor, name: string) {
  visitor.rest(name);
  for (const win of [0, 5000]) {
    host.get(SlotServer).results.push({ win });
    visitor.press("btn_spin");
    visitor.rest(name);
  }
}

/** Wins coins for the album, buys a pack, and takes the reward. `meter` is the button that opens the album. */
function playAlbum(host: Host, visitor: Visitor, name: string, meter: string) {
  visitor.rest(name);
  host.get(SlotServer).results.push(pearls(host, [30, 15]));
  visitor.press("btn_spin");
  visitor.rest(name);

  visitor.press(meter);
  visitor.rest(name);
  const server = host.get(AlbumServer);
  server.packs.push(pack(coins(5000)));
  // The server doesn't subtract the price by itself.
  server.coins -= 100;
  visitor.press("btn_pack_1");
  visitor.press("btn_continue");
  visitor.waitFor("RewardCoinsFromSetPopups");
  visitor.press("btn_collect");
  visitor.rest(name);
}

function playReef(host: Host, visitor: Visitor) {
  visitor.rest("CoralReef");
  const { results, respins } = host.get(SlotServer);
  const plain = [
    [turtle, anchor, coral],
    [coral, fish, turtle],
    [fish, coral, anchor],
    [anchor, turtle, fish],
    [coral, anchor, turtle],
  ];
  results.push({ wheels: plain });
  visitor.press("btn_spin");
  visitor.rest("CoralReef");

  const fishes = plain.map(([top, , bottom], reel) => [top!, reel === 2 ? clam : fish, bottom!]);
  results.push({ wheels: fishes, win: 7500, lines: [{ line: 0, count: 5 }], pearls: 4 });
  visitor.press("btn_spin");
  visitor.rest("CoralReef");

  results.push({ wheels: plain, freeSpins: 2 }, { wheels: fishes, win: 2500 }, { wheels: plain });
  visitor.press("btn_spin");
  visitor.waitFor("FreeSpinsWonPopup");
  visitor.press("btn_start");
  visitor.waitFor("FreeSpinsEndPopup");
  visitor.press("btn_collect");
  visitor.rest("CoralReef");

  results.push({ wheels: [[chest, fish, anchor], ...plain.slice(1)], respins: [2, 0, 0, 0, 0] });
  respins.push([0, 0, 5, 0, 0]);
  visitor.press("btn_spin");
  visitor.waitFor("CRespinEndPopup");
  visitor.press("btn_collect");
  visitor.rest("CoralReef");
}
