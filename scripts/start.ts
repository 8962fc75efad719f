import { controlPanelArt } from "#headless/art/controlPanel";
import { coralReef, coralReefArt, Reef } from "#headless/art/coralReef";
import { lobbyArt } from "#headless/art/lobby";
import { topPanelArt } from "#headless/art/topPanel";
import { Host } from "#headless/Host";
import { SlotServer } from "#headless/slot/SlotServer";
import { buildCodeFiles } from "./build";
import { loadClient, startClient } from "./builtClient";
import { Visitor } from "./Visitor";

const { coral, fish, turtle, anchor, clam, chest } = Reef;

/** Runs the built client on the headless engine, and prints what a player sees who visits the example machine. */
export default async function start() {
  await buildCodeFiles(process.cwd());
  const host = new Host();
  host.art({ ...lobbyArt, ...topPanelArt, ...controlPanelArt, ...coralReefArt });
  loadClient("dist");
  const lobby = startClient(host);
  const visitor = new Visitor(host);
  const { results, respins } = host.get(SlotServer);

  visitor.waitFor("Lobby");
  lobby.openGame(coralReef);
  visitor.waitFor("CoralReef");
  visitor.rest();

  const plain = [
    [turtle, anchor, coral],
    [coral, fish, turtle],
    [fish, coral, anchor],
    [anchor, turtle, fish],
    [coral, anchor, turtle],
  ];
  results.push({ wheels: plain });
  visitor.press("btn_spin");
  visitor.rest();

  const fishes = plain.map(([top, , bottom], reel) => [top!, reel === 2 ? clam : fish, bottom!]);
  results.push({ wheels: fishes, win: 7500, lines: [{ line: 0, count: 5 }], pearls: 4 });
  visitor.press("btn_spin");
  visitor.rest();

  results.push({ wheels: plain, freeSpins: 2 }, { wheels: fishes, win: 2500 }, { wheels: plain });
  visitor.press("btn_spin");
  visitor.waitFor("FreeSpinsWonPopup");
  visitor.press("btn_start");
  visitor.waitFor("FreeSpinsEndPopup");
  visitor.press("btn_collect");
  visitor.rest();

  results.push({ wheels: [[chest, fish, anchor], ...plain.slice(1)], respins: [2, 0, 0, 0, 0] });
  respins.push([0, 0, 5, 0, 0]);
  visitor.press("btn_spin");
  visitor.waitFor("CRespinEndPopup");
  visitor.press("btn_collect");
  visitor.rest();

  visitor.press("btn_lobby");
  visitor.waitFor("Lobby");
  visitor.rest();
}
