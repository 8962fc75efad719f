import { afterEach, beforeEach, expect, it } from "vitest";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { button, player as composition, num } from "#headless/compositions/art";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { PlayerAccount } from "#headless/services/PlayerAccount";
import type { EngineGame } from "#headless/slot/EngineGame";
import type { Machine } from "#headless/slot/machine";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer, type SpinResult } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import { RandomSource } from "#headless/utilities/RandomSource";
import "./index";

const machines = host.get(SlotMachines);
const server = host.get(SlotServer);
const player = host.get(PlayerAccount);
const popups = host.get(PopupQueue);

const FISH = 1;
const CLAM = 4;
const CHEST = 5;
const reef: Partial<Machine> = {
  engineId: 7001,
  symbols: [
    ...["coral", "fish", "turtle", "anchor"].map((name) => ({ name, layers: { [engine.NORMAL_LAYER]: "normal.xae" } })),
    { name: "clam", reveal: FISH + 1, layers: { [engine.NORMAL_STOPING_LAYER]: "opening.xae" } },
    { name: "chest", type: "chest", layers: { [engine.NORMAL_LAYER]: "chest.xae" } },
  ],
  config: { respin: { element_splash_anim: "opening.xae", popup_end: "Hunt/end.xae" } },
};
host.art({
  "skin.xsp": {
    parts: [
      num("pearls"),
      composition("ae_hunt", [
        composition(
          "ae_respins",
          [
            composition("ae_refill", { duration: 1 }),
            composition("ae_respin_panel", { loopPoints: ["0", "1", "2", "3"] }),
          ],
          { loopPoints: ["pause", "end"] },
        ),
      ]),
    ],
  },
  "chest.xae": { parts: [num("num_count")] },
  "Hunt/end.xae": { parts: [num("num_gameWin"), button("btn_collect")] },
  "normal.xae": {},
  "opening.xae": { duration: 0.5 },
  "FreeSpins/start.xae": { parts: [num("count"), button("btn_start")] },
  "FreeSpins/end.xae": { parts: [num("win"), button("btn_collect")] },
});

function open(): EngineGame {
  const machine = machines.open(reef);
  host.advance(0.1);
  return machine;
}

/** Presses the button of the popup on the screen, as soon as it can be pressed. */
function answerPopup() {
  const art = (popups.top?.client.active as { m_res?: { FirstButton(name: string): never } | null } | undefined)?.m_res;
  const found = art?.FirstButton("btn_start") ?? art?.FirstButton("btn_collect");
  if (found) host.press(found);
  else popups.top?.dismiss();
}

/** Lets time pass in large frames until the machine has nothing more to do by itself. */
function finish(machine: EngineGame) {
  const { spin } = machine;
  const isBusy = () => !spin.isCompleted || spin.isNextDue || machine.isBonusPlayed || popups.top;
  for (let left = 500; left && isBusy(); left--) {
    host.frame(0.1);
    answerPopup();
  }
  for (let left = 10; left; left--) host.frame(0.1);
}

beforeEach(() => {
  player.serverBalance = 1_000_000;
});

afterEach(() => machines.close());

it("counts pearls, opens clams and gives free spins", () => {
  server.opening = { pearls: 3, paytable: { pages: [{ title: "Pearls" }] } };
  const machine = open();
  const game = CGame.Get()!;
  const pearls = () => game.GetSkin().FirstNumLabel("pearls")?.GetNum();
  expect([pearls(), machine.payTable?.pages.length]).toEqual([3, 1]);

  server.results.push({ pearls: 5, wheels: [[CLAM, 0, 0]], freeSpins: 2 }, { win: 70 });
  machine.panel!.pressSpin();
  host.advance(3);
  const shown = popups.top!.client.active as { m_res: { FirstNumLabel(name: string): { GetNum(): number } } };
  expect([pearls(), shown.m_res.FirstNumLabel("count").GetNum()]).toEqual([5, 2]);
  expect(game.GetRollsManager()!.GetRoll(0).GetElement(0)!.GetID()).toBe(FISH);
  finish(machine);
  expect([machine.spin.isFreeSpin, game.GetSpin().GetFreeSpinData().totalWin]).toEqual([false, 70]);
});

it("leaves chests on the reels until the treasure hunt is over", () => {
  const machine = open();
  const counter = () => CGame.Get()!.GetSkin().FirstAEPlayer("ae_respin_panel")!.GetLoopPoint()!.GetName();
  server.results.push({ wheels: [[CHEST, 0, 0], ...Array(4).fill([0, 0, 0])], respins: [2, 0, 0, 0, 0] });
  server.respins.push([0, 0, 5, 0, 0]);
  machine.panel!.pressSpin();
  const counts: string[] = [];
  for (let left = 200; left; left--) {
    host.frame(0.1);
    if (machine.isRespin && counts.at(-1) !== counter()) counts.push(counter());
  }
  expect(counts).toEqual(["3", "2", "3", "2", "1", "0"]);
  finish(machine);
  expect(player.balance).toBe(1_000_000 + 6 * machine.bets.total);
});

it("shows the server's balance whatever happens, and leaves nothing behind", { timeout: 60_000 }, () => {
  const { world } = host;
  let machine = open();
  const random = host.get(RandomSource);
  const happens = (percent: number) => random.whole(1, 100) <= percent;
  const result = (): SpinResult => ({
    win: happens(40) ? random.whole(1, 30) * 500 : 0,
    wheels: Array.from({ length: 5 }, () => Array.from({ length: 3 }, () => random.whole(0, CLAM))),
  });
  const treasures = (percent: number) => Array.from({ length: 5 }, () => (happens(percent) ? random.whole(1, 5) : 0));
  /** Wins free spins, or a treasure hunt. */
  const winning = (): SpinResult => {
    const respins = happens(15) ? treasures(40) : [];
    const spin = result();
    for (const [reel, treasure] of respins.entries()) if (treasure) spin.wheels![reel]![0] = CHEST;
    server.respins.push(...Array.from({ length: 10 }, () => treasures(10)));
    return { ...spin, ...(respins.some(Boolean) ? { respins } : { freeSpins: happens(10) ? 3 : 0 }) };
  };
  /** After a plain spin in a new machine: live nodes, and what runs in each phase of the frame. */
  const load = () => {
    machine = open();
    server.results.push({ wheels: Array(5).fill([0, FISH, 0]) });
    machine.panel!.pressSpin();
    finish(machine);
    const phases = [world.updates, world.actions, world.timelines, world.drawing];
    return [[...world.root.descendants()].length, ...phases.map((phase) => phase.size)];
  };
  const loads: Record<number, number[]> = {};

  for (let round = 1; round <= 200; round++) {
    server.results.push(winning(), winning(), result(), result());
    if (happens(5)) host.get(Server).answer("POST", "play", { failure: "timeout" });
    if (happens(10)) machine.spin.startAutoSpin(2);
    else machine.panel!.pressSpin();
    host.advance(0.1);
    host.get(Server).reset();
    if (happens(10)) {
      host.advance(random.real(0, 4));
      machine = open();
    }
    finish(machine);
    server.results.length = 0;
    server.respins.length = 0;
    expect([round, player.balance, machine.panel!.isLocked]).toEqual([round, player.serverBalance, false]);
    if (round === 10 || round === 200) loads[round] = load();
  }
  expect(loads[200]).toEqual(loads[10]);
});
