import { controlPanelArt } from "#headless/art/controlPanel";
import { coralReef, coralReefArt, Reef } from "#headless/art/coralReef";
import { lobbyArt } from "#headless/art/lobby";
import { topPanelArt } from "#headless/art/topPanel";
import { Host } from "#headless/Host";
import { SlotServer } from "#headless/slot/SlotServer";
import { buildCodeFiles } from "./build";
import { loadClient, startClient } from "./builtClient";
import { Player } from "./Player";

const { coral, fish, turtle, anchor, clam, chest } = Reef;

/** Runs the built client on the headless engine, and prints what a player sees who visits the example machine. */
export default async function start() {
  await buildCodeFiles(process.cwd());
  const host = new Host();
  host.art({ ...lobbyArt, ...topPanelArt, ...controlPanelArt, ...coralReefArt });
  loadClient("dist");
  const lobby = startClient(host);
  const player = new Player(host);
  const { results, respins } = host.get(SlotServer);

  player.waitFor("Lobby");
  lobby.openGame(coralReef);
  player.waitFor("CoralReef");
  player.rest();

  const plain = [
    [turtle, anchor, coral],
    [coral, fish, turtle],
    [fish, coral, anchor],
    [anchor, turtle, fish],
    [coral, anchor, turtle],
  ];
  results.push({ wheels: plain });
  player.press("btn_spin");
  player.rest();

  const fishes = plain.map(([top, , bottom], reel) => [top!, reel === 2 ? clam : fish, bottom!]);
  results.push({ wheels: fishes, win: 7500, lines: [{ line: 0, count: 5 }], pearls: 4 });
  player.press("btn_spin");
  player.rest();

  results.push({ wheels: plain, freeSpins: 2 }, { wheels: fishes, win: 2500 }, { wheels: plain });
  player.press("btn_spin");
  player.waitFor("FreeSpinsWonPopup");
  player.press("btn_start");
  player.waitFor("FreeSpinsEndPopup");
  player.press("btn_collect");
  player.rest();

  results.push({ wheels: [[chest, fish, anchor], ...plain.slice(1)], respins: [2, 0, 0, 0, 0] });
  respins.push([0, 0, 5, 0, 0]);
  player.press("btn_spin");
  player.waitFor("CRespinEndPopup");
  player.press("btn_collect");
  player.rest();

  player.press("btn_lobby");
  player.waitFor("Lobby");
  player.rest();
}
