import { beforeEach, describe, expect, it } from "vitest";
import { coralReef, coralReefArt, Reef } from "#headless/art/coralReef";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import {
  Files,
  host,
  leaveMachine,
  openMachine,
  PlayerAccount,
  press,
  read,
  SlotServer,
  sees,
  spin,
} from "#headless/testing";
import type { CoralReef } from "./CoralReef";
import "./index";
import type { PearlsSoldPopup } from "./popups";

const server = host.get(SlotServer);
const player = host.get(PlayerAccount);

host.art(coralReefArt);
host.get(Files).write("Pearls/sold.ogg", "sound");

beforeEach(() => {
  player.serverBalance = 1_000_000;
});

it("counts pearls, opens clams and gives free spins", () => {
  server.opening = { pearls: 3, paytable: { pages: [{ title: "Pearls" }] } };
  const game = openMachine<CoralReef>(coralReef);
  expect([read("pearls"), host.get(SlotMachines).game!.payTable?.pages.length]).toEqual(["3", 1]);

  spin({ pearls: 5, wheels: [[Reef.clam, 0, 0]], freeSpins: 2 }, { win: 70 });
  expect([read("pearls"), read("count")]).toEqual(["5", "2"]);
  expect(game.GetRollsManager()!.GetRoll(0).GetElement(0)!.GetID()).toBe(Reef.fish);
  press("btn_start");
  expect(read("win")).toBe("70");
  press("btn_collect");
  host.until(() => !game.GetIsFreeSpin());
});

describe("the popup that sells pearls", () => {
  /** Starts auto-spin, whose first spin sells the pearls. */
  function sell() {
    openMachine(coralReef);
    server.results.push({ pearls: 0, pearlCoins: 5000, balance: 900_000 }, { pearls: 1 });
    press("btn_auto");
    press("btn_auto_0");
    expect(read("coins")).toBe("5000");
    const popup = host.get(PopupQueue).top!.client.active as PearlsSoldPopup;
    expect(popup.m_sound.IsPlay()).toBe(true);
    host.advance(10);
    expect([sees("coins"), player.balance, server.results.length]).toEqual([true, 895_000, 1]);
  }

  it.each([
    ["holds auto-spin until the coins are collected", () => {}],
    ["adds its coins once when the player signs in meanwhile", () => player.signIn()],
  ])("%s", (_case, come) => {
    sell();
    come();
    expect(player.balance).toBe(895_000);
    press("btn_collect");
    host.until(() => player.balance === 900_000);
    expect(sees("coins")).toBe(false);
    host.until(() => read("pearls") === "1");
  });

  it("shows the balance of another player at once, and adds nothing to it", () => {
    sell();
    player.nextAccount = { uid: "2002", balance: 300 };
    player.signIn();
    expect(player.balance).toBe(300);
    press("btn_collect");
    host.until(() => !sees("coins"));
    expect(player.balance).toBe(300);
  });

  it("adds its coins also for a player who has signed in since the machine opened", () => {
    openMachine(coralReef);
    player.nextAccount = { uid: "3003", balance: 5000 };
    player.signIn();
    spin({ pearlCoins: 700, balance: 4000 });
    press("btn_collect");
    host.until(() => player.balance === 4000);
  });

  it("goes with its machine, and the coins are the player's", () => {
    sell();
    leaveMachine();
    host.advance(1);
    expect([sees("coins"), player.balance]).toEqual([false, 900_000]);
  });
});

it("leaves chests on the reels until the treasure hunt is over", () => {
  const game = openMachine<CoralReef>(coralReef);
  const counter = () => game.GetSkin().FirstAEPlayer("ae_respin_panel")!.GetLoopPoint()!.GetName();
  server.results.push({ wheels: [[Reef.chest, 0, 0], ...Array(4).fill([0, 0, 0])], respins: [2, 0, 0, 0, 0] });
  server.respins.push([0, 0, 5, 0, 0]);
  press("btn_spin");
  const counts: string[] = [];
  host.until(() => {
    if (game.GetIsRespinGame() && counts.at(-1) !== counter()) counts.push(counter());
    return sees("num_gameWin");
  });
  expect(counts).toEqual(["3", "2", "3", "2", "1", "0"]);
  press("btn_collect");
  host.until(() => player.balance === 1_000_000 + 6 * game.GetTotalBet());
});
