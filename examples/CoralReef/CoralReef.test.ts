import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CGame } from "#GameScene/CGame";
import { controlPanelArt } from "#headless/art/controlPanel";
import { coralReef, coralReefArt, Reef } from "#headless/art/coralReef";
import { Files } from "#headless/files/Files";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import type { EngineGame } from "#headless/slot/EngineGame";
import { playOn } from "#headless/slot/playOn";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import "./index";
import type { PearlsSoldPopup } from "./popups";

const machines = host.get(SlotMachines);
const server = host.get(SlotServer);
const player = host.get(PlayerAccount);
const popups = host.get(PopupQueue);

host.art({ ...controlPanelArt, ...coralReefArt });
host.get(Files).write("Pearls/sold.ogg", "sound");

function open(): EngineGame {
  const machine = machines.open(coralReef);
  host.advance(0.1);
  return machine;
}

beforeEach(() => {
  player.serverBalance = 1_000_000;
});

afterEach(() => {
  machines.close();
  server.reset();
});

it("counts pearls, opens clams and gives free spins", () => {
  server.opening = { pearls: 3, paytable: { pages: [{ title: "Pearls" }] } };
  const machine = open();
  const game = CGame.Get()!;
  const pearls = () => game.GetSkin().FirstNumLabel("pearls")?.GetNum();
  expect([pearls(), machine.payTable?.pages.length]).toEqual([3, 1]);

  server.results.push({ pearls: 5, wheels: [[Reef.clam, 0, 0]], freeSpins: 2 }, { win: 70 });
  machine.panel!.pressSpin();
  host.advance(3);
  const shown = popups.top!.client.active as {
    m_res: { FirstNumLabel(name: string): { GetNum(): number } };
  };
  expect([pearls(), shown.m_res.FirstNumLabel("count").GetNum()]).toEqual([5, 2]);
  expect(game.GetRollsManager()!.GetRoll(0).GetElement(0)!.GetID()).toBe(Reef.fish);
  playOn(host, machine);
  expect([machine.spin.isFreeSpin, game.GetSpin().GetFreeSpinData().totalWin]).toEqual([false, 70]);
});

describe("the popup that sells pearls", () => {
  const popup = () => popups.top?.client.active as PearlsSoldPopup | undefined;

  /** Auto-spin, which sells the pearls in its first spin. */
  function sell(): EngineGame {
    const machine = open();
    const balance = 1_000_000 - machine.bets.total + 5000;
    server.results.push({ pearls: 0, pearlCoins: 5000, balance }, { pearls: 1 });
    const panel = CGame.Get()!.GetControlPanel()!.GetPanel();
    for (const name of ["btn_auto", "btn_auto_0"]) host.press(panel.FirstButton(name));
    host.until(() => popup()?.m_sound.IsPlay());
    host.advance(10);
    expect(popup()!.m_res?.FirstNumLabel("coins")?.GetNum()).toBe(5000);
    expect([player.balance, server.results.length]).toEqual([balance - 5000, 1]);
    return machine;
  }

  it("holds auto-spin until the coins are collected", () => {
    const machine = sell();
    const { balance } = player;
    host.press(popup()!.m_res!.FirstButton("btn_collect"));
    host.until(() => player.balance === balance + 5000);
    host.until(() => !server.results.length);
    expect([popups.onScreen.length, machine.spin.isAutoSpin]).toEqual([0, true]);
  });

  it("goes with its machine, and the coins are the player's", () => {
    sell();
    const { balance } = player;
    machines.close();
    host.advance(1);
    expect([popups.onScreen.length, player.balance]).toEqual([0, balance + 5000]);
  });
});

it("leaves chests on the reels until the treasure hunt is over", () => {
  const machine = open();
  const counter = () => CGame.Get()!.GetSkin().FirstAEPlayer("ae_respin_panel")!.GetLoopPoint()!.GetName();
  server.results.push({ wheels: [[Reef.chest, 0, 0], ...Array(4).fill([0, 0, 0])], respins: [2, 0, 0, 0, 0] });
  server.respins.push([0, 0, 5, 0, 0]);
  machine.panel!.pressSpin();
  const counts: string[] = [];
  for (let left = 200; left; left--) {
    host.frame(0.1);
    if (machine.isRespin && counts.at(-1) !== counter()) counts.push(counter());
  }
  expect(counts).toEqual(["3", "2", "3", "2", "1", "0"]);
  playOn(host, machine);
  expect(player.balance).toBe(1_000_000 + 6 * machine.bets.total);
});
