/*
 * These tests play whole spins on a headless machine and check the order of the game's steps, the
 * money and the state of the panel. A test registers a game class through open, queues answers
 * with spin, and moves simulated time on with host.advance. The machine, server and player are
 * shared by all tests, so the balances are set before each one, and the machine is closed and the
 * queue emptied after it.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { CGame } from "#GameScene/CGame";
import { MainScreen, Origin } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { Dialogs } from "#headless/popups/dialogs";
import { PopupQueue } from "#headless/popups/PopupQueue";
import type { EngineGame } from "#headless/slot/EngineGame";
import type { Machine } from "#headless/slot/machine";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer, type SpinResult } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import { CPopUp } from "#PopUp/CPopUp";

const machines = host.get(SlotMachines);
const server = host.get(SlotServer);
const player = host.get(PlayerAccount);
const START = 1_000_000;
/** 500 coins on three lines. */
const BET = 1500;

/**
 * Replaced by a new list before each test, so code that notes a step must go through this variable
 * and not hold on to an earlier list.
 */
let steps: string[] = [];

/** Makes a game class that adds the names of these steps to `steps`, and then does what the base does. */
function noting(...names: (keyof CGame)[]): typeof CGame {
  // A fresh class for each call, so that the replaced methods never end up on CGame itself.
  class NotingGame extends CGame {}
  for (const name of names) {
    const base = CGame.prototype[name] as (...args: unknown[]) => unknown;
    const value = function (this: CGame, ...args: unknown[]) {
      // The name is noted before the base runs, so a step comes ahead of those it calls in turn.
      // The result is handed back because some steps return a value that counts, such as the
      // balance from OnSpinCompleted.
      steps.push(name);
      return base.apply(this, args);
    };
    Object.defineProperty(NotingGame.prototype, name, { value });
  }
  return NotingGame;
}

/**
 * The class must be registered before the machine opens, and takes the place of the one that an
 * earlier test put under id 1. What comes back is the engine's machine; the game itself is reached
 * through CGame.Get.
 */
function open(Class = CGame, settings: Partial<Machine> = {}): EngineGame {
  CGame.RegisterGameEngine(1, Class);
  const machine = machines.open(settings);
  host.advance(0.1);
  return machine;
}

/**
 * The results are queued before the press, the first for this spin and the others for those that
 * follow. Without any, the server answers by itself, and the tests below count on such a spin
 * winning nothing.
 */
function spin(machine: EngineGame, ...results: SpinResult[]) {
  server.results.push(...results);
  machine.panel!.pressSpin();
}

beforeEach(() => {
  Object.assign(player, { balance: START, serverBalance: START });
  steps = [];
});

afterEach(() => {
  machines.close();
  // A result left over would otherwise answer the first spin of the next test. Setting the length
  // empties the very list that the server holds.
  server.results.length = 0;
});

it("opens a machine in the order that games rely on", () => {
  const order = [
    "SetGame",
    "InitParse",
    "CreateControlPanel",
    "CreatePayTable",
    "CreateRollsManager",
    "InitReels",
    "InitSkin",
    "InitFeatures",
    "InitPots",
    "InitCustom",
    "EndLoad",
    "GameIsReady",
  ] as const;
  open(noting(...order));
  // The whole list is compared, so a step that is missing, repeated or out of place fails the
  // test.
  expect(steps).toEqual(order);
});

it("opens the game of a reward with its free spins, once what the game needs is there", () => {
  class Downloading extends CGame {
    progress = 0;
    override GetDependencyResolutionProgress() {
      return this.progress;
    }
  }
  CGame.RegisterGameEngine(8, Downloading);
  // Game 80 is tied to engine 8, and so to the class above. Both entries must exist before the
  // game is loaded, since the reward names just the game and the number of spins.
  machines.installed.set(80, { engineId: 8 });
  CGame.LoadGameFromFS(JSON.stringify({ data: { gameId: 80, amount: 2 } }));
  host.advance(1);
  const game = CGame.Get() as Downloading;
  // With progress at 0 the game exists but isn't ready; it becomes so soon after the progress
  // reaches 1.
  expect([game.GetGameId(), game.IsGameReady()]).toEqual([80, false]);
  game.progress = 1;
  host.advance(0.1);
  expect([game.IsGameReady(), game.GetIsFreeSpin(), game.GetSpin().GetFreeSpinData().all]).toEqual([true, true, 2]);
  host.advance(15);
  // The popups have to go before the free spins can end. The balance is still START, as no bet is
  // taken for these spins and they win nothing.
  host.get(PopupQueue).closeAll();
  host.advance(1);
  expect([game.GetIsFreeSpin(), player.balance]).toEqual([false, START]);
});

it("plays a machine for which no class is registered", () => {
  const machine = machines.open({ engineId: 99 });
  host.advance(0.1);
  spin(machine, { win: 4000, wheels: Array(5).fill([4, 5, 6]), freeSpins: 1 });
  host.advance(10);
  // Each reel shows 4, 5, 6, so cell 1 of reel 2 holds 5. The balance is 1,000,000 - 1,500 + 4,000
  // = 1,002,500.
  expect([machine.reels!.rolls[2]!.element(1)?.id, machine.spin.freeSpins.all, player.balance]).toEqual([
    5,
    1,
    START - BET + 4000,
  ]);
});

it("leads a spin through all steps of the game", () => {
  const road = [
    "SpinStart",
    "ResetSpinResponseJson",
    "ParseSpin",
    "ParseWins",
    "ParseReels",
    "StartStopRoll",
    "FindStopCombination",
    "EndStopRoll",
    "FinishPrepareElements",
    "OnSpinCompleted",
    "StartShowPopups",
    "CheckShowBigWinPopup",
    "CheckShowFreeSpinPopup",
    "EndShowPopups",
  ] as const;
  spin(open(noting(...road)));
  host.advance(3);
  // Some steps run once for each reel, so only the first call of each step is kept for the order.
  // The next line then checks that all five reels have ended.
  expect(steps.filter((step, index) => steps.indexOf(step) === index)).toEqual(road);
  expect(steps.filter((step) => step === "EndStopRoll")).toHaveLength(5);
});

describe("money", () => {
  it("takes the bet at the press and pays the win once, when the reels stand", () => {
    const machine = open();
    spin(machine, { win: 4000 });
    expect(player.balance).toBe(START - BET);
    host.advance(0.3);
    // The server has already added the win, 1,002,500, while the player's balance stays at 998,500
    // until the reels stand.
    expect([player.balance, player.serverBalance]).toEqual([START - BET, START - BET + 4000]);
    host.advance(3);
    expect([player.balance, machine.panel!.win]).toEqual([START - BET + 4000, 4000]);
  });

  it("stands on the top panel, also for who leaves in the middle of a spin", () => {
    const screen = host.get(MainScreen);
    const { credits } = screen.buildTopPanel();
    const machine = open();
    // The second result waits for the second press, further down.
    spin(machine, { win: 4000 }, { win: 70 });
    const shown = [credits.num];
    host.advance(4);
    shown.push(credits.num);
    machine.panel!.pressSpin();
    host.advance(0.1);
    // The player leaves a tenth of a second after the press, before the reels stand. The panel
    // still ends at 1,000,000 - 3,000 + 4,070 = 1,001,070, the balance on the server.
    screen.leaveGame(Origin.lobbyButton);
    host.advance(1);
    shown.push(credits.num);
    expect(shown).toEqual([START - BET, START - BET + 4000, START - 2 * BET + 4070]);
    expect([machines.game, player.balance]).toEqual([null, player.serverBalance]);
  });

  it("leaves out what the game says comes later", () => {
    class Holding extends CGame {
      override OnSpinCompleted(balance: number) {
        // The returned number becomes the player's balance, here 998,500 - 100 = 998,400.
        return balance - 100;
      }
    }
    spin(open(Holding));
    host.advance(3);
    expect(player.balance).toBe(START - BET - 100);
  });

  it("starts nothing that the player can't pay", () => {
    // One coin short of the bet. It is set before opening, where the player's balance takes over
    // the server's 1,499.
    player.serverBalance = BET - 1;
    const machine = open();
    spin(machine);
    expect([player.balance, machine.spin.isCompleted, machine.panel!.isSpinLocked]).toEqual([BET - 1, true, false]);
  });

  it("gives the bet back when no answer comes, and lets the player go on", () => {
    const machine = open();
    host.get(Server).answer("POST", "play", { failure: "timeout" });
    spin(machine);
    // The auto-spin is started while the first spin waits for its answer, so the failure has to
    // end it as well as return the bet.
    machine.spin.startAutoSpin(5);
    host.advance(1);
    expect([player.balance, machine.spin.isAutoSpin, machine.panel!.isLocked]).toEqual([START, false, false]);
    expect(machine.reels!.areStopped).toBe(true);
    // The failure is taken away before the error popup is closed, so that it can't meet a later
    // request.
    host.get(Server).reset();
    host.get(PopupQueue).closeAll();
    host.advance(1);
    expect(host.get(Dialogs).errorActions).toEqual([0]);
  });
});

describe("a game may", () => {
  it("decline a spin", () => {
    class Closed extends CGame {
      override SpinStart() {}
    }
    const machine = open(Closed);
    // Emptied after the opening, so that what the log holds at the end can come from the press
    // alone.
    host.log.length = 0;
    spin(machine);
    expect([player.balance, machine.spin.isCompleted, host.log]).toEqual([START, true, []]);
  });

  it("decline a part of the result", () => {
    class Deaf extends CGame {
      override ParseWins() {}
    }
    spin(open(Deaf), { win: 50, wheels: [[4, 4, 4]] });
    host.advance(3);
    const data = CGame.Get()!.GetSpin().GetSpinData();
    // The win stays 0 although the server sent 50, yet the symbols arrive: ParseReels does its
    // part without ParseWins.
    expect([data.GetWin(), data.GetWheels()[0]]).toEqual([0, [4, 4, 4]]);
  });

  it("read the symbols before and after they take over a result", () => {
    const read: unknown[] = [];
    class Curious extends CGame {
      override ParseReels(reels: unknown) {
        const data = this.GetSpin().GetSpinData();
        // This first reading makes SSpinData keep the old symbols. The second one can show [4, 4,
        // 4] only if the base method has renewed or dropped them.
        read.push(data.GetWheels()[0]);
        super.ParseReels(reels);
        read.push(data.GetWheels()[0]);
      }
    }
    spin(open(Curious), { wheels: [[4, 4, 4]] });
    host.advance(3);
    expect(read).toEqual([expect.not.arrayContaining([4]), [4, 4, 4]]);
  });

  it("let the machine wait after the stop, and before the popups", () => {
    class Slow extends CGame {
      override FinishPrepareElements() {
        super.FinishPrepareElements();
        // The action is both stored in the field and added to the game, which runs it. It holds
        // the win back: unpaid after 1.8 seconds, paid a second later.
        this.m_waitAfterStop = new CActionSequence([new CActionWaiting(1)]);
        this.AddAction(this.m_waitAfterStop!);
      }
      /**
       * Without the base method the spin stays open, even after the win is paid. The test later
       * calls the base by hand to let it complete.
       */
      override StartShowPopups() {}
    }
    const machine = open(Slow);
    spin(machine, { win: 10 });
    host.advance(1.8);
    expect(player.balance).toBe(START - BET);
    host.advance(1);
    expect(player.balance).toBe(START - BET + 10);
    expect(machine.spin.isCompleted).toBe(false);
    CGame.prototype.StartShowPopups.call(CGame.Get());
    host.advance(0.5);
    expect(machine.spin.isCompleted).toBe(true);
  });
});

it("plays the sound of a win, which a game may choose", () => {
  class Loud extends CGame {
    override GetWinSoundSpin() {
      // A win of 10 takes the usual sound, and 100 the one for a bonus. With 0 neither is heard.
      return this.GetSpin().GetSpinData().GetWin() > 50 ? this.GetSpin().GetWinBonusSound() : super.GetWinSoundSpin();
    }
  }
  const machine = open(Loud, { soundConfig: { win: "win.mp3", winBonus: "fanfare.mp3" } });
  const playing = () => [machine.spin.sounds.win!.state, machine.spin.sounds.winBonus!.state];
  const heard = [0, 10, 100].map((win) => {
    spin(machine, { win });
    // Goes frame by frame to the moment when the panel shows the win, so that the sound is looked
    // at before it can end. The advance after it lets the spin finish before the next press.
    while (machine.panel!.win !== win) host.frame();
    const states = playing();
    host.advance(4);
    return states;
  });
  expect(heard).toEqual([
    ["stopped", "stopped"],
    ["playing", "stopped"],
    ["stopped", "playing"],
  ]);
});

describe("locks", () => {
  it("refuse a press until the last one goes", () => {
    const machine = open();
    const panel = CGame.Get()!.GetControlPanel()!;
    panel.LockControlPanel(true);
    // A lock with an id is held apart from the plain one. Releasing the plain lock leaves 7 in
    // place, and the press is refused until that goes too.
    panel.LockControlPanel(true, true, 7);
    panel.LockControlPanel(false);
    expect(machine.panel!.pressSpin()).toBe(false);
    panel.LockControlPanel(false, true, 7);
    expect(machine.panel!.pressSpin()).toBe(true);
    // Refused because the spin of the line before is still running.
    expect(machine.panel!.pressSpin()).toBe(false);
    host.advance(3);
    expect(machine.panel!.isLocked).toBe(false);
  });

  it("hold the auto-spins back, which go on by themselves", () => {
    const machine = open();
    const panel = CGame.Get()!.GetControlPanel()!;
    CGame.Get()!.GetSpin().AutoSpinStart(3);
    host.advance(0.1);
    panel.LockControlPanel(true);
    host.advance(5);
    // The first of the three had begun before the lock and is played to its end; the other two
    // wait.
    expect([machine.spin.autoSpins, machine.spin.isCompleted]).toEqual([2, true]);
    // Switching the locking off lets the auto-spins go on although the lock itself hasn't been
    // released.
    panel.EnablePanelLocking(false);
    host.advance(1);
    expect([machine.spin.autoSpins, machine.spin.isCompleted]).toEqual([1, false]);
    panel.EnablePanelLocking(true);
    panel.LockControlPanel(false);
    host.advance(10);
    expect([machine.spin.autoSpins, machine.spin.isAutoSpin, player.balance]).toEqual([0, false, START - 3 * BET]);
  });
});

it("counts only the auto-spins that the game lets count", () => {
  // Read at each call, so the test can change the game's answer while the auto-spin runs.
  let isCounted = false;
  class Generous extends CGame {
    override IsAutoSpinsDecrementAllowed() {
      return isCounted;
    }
  }
  const machine = open(Generous);
  machine.spin.startAutoSpin(1);
  host.advance(4);
  // Four seconds are enough for a spin to end, yet the count is still 1, so the auto-spin goes on
  // until spins count again.
  expect(machine.spin.autoSpins).toBe(1);
  isCounted = true;
  host.advance(6);
  expect([machine.spin.autoSpins, machine.spin.isAutoSpin]).toEqual([0, false]);
});

describe("free spins", () => {
  class Free extends CGame {
    override CreatePopUpBonusFreespin() {
      steps.push("start popup");
      return new CPopUp();
    }
    override CreatePopUpFreeSpinEnd() {
      steps.push("end popup");
      return new CPopUp();
    }
    override ChangingSkin(isFreeSpin: boolean) {
      steps.push(`skin ${isFreeSpin}`);
      super.ChangingSkin(isFreeSpin);
    }
  }
  // Dismisses the popup on top, if there is one, and gives the machine half a second to go on.
  const closePopup = () => {
    host.get(PopupQueue).top?.dismiss();
    host.advance(0.5);
  };

  it("start behind their popup, run by themselves and are paid at the end", () => {
    const machine = open(Free);
    // The first result is for the paid spin, the other two for its free spins.
    spin(machine, { win: 100, freeSpins: 2 }, { win: 10 }, { win: 5 });
    host.advance(4);
    expect([steps, machine.spin.isFreeSpin]).toEqual([["start popup"], false]);

    closePopup();
    expect(machine.panel!.isFreeSpin).toBe(true);
    host.advance(8);
    const { free_spin_data } = CGame.Get()!.GetSpin();
    // The total of 15 is 10 + 5 from the free spins; the 100 of the paid spin isn't part of it.
    expect([free_spin_data.all, free_spin_data.last, free_spin_data.totalWin]).toEqual([2, 0, 15]);
    expect(steps).toEqual(["start popup", "skin true", "end popup"]);
    expect(machine.panel!.freeSpins).toEqual({ last: 0, all: 2 });

    closePopup();
    host.advance(1);
    expect(steps.at(-1)).toBe("skin false");
    expect([machine.spin.isFreeSpin, machine.panel!.isLocked]).toEqual([false, false]);
    // One bet pays for all three spins: 1,000,000 - 1,500 + 100 + 15 = 998,615.
    expect([player.balance, player.serverBalance]).toEqual([START - BET + 115, START - BET + 115]);
  });

  it("belong to the auto-spin that has won them", () => {
    const machine = open();
    server.results.push({ freeSpins: 1 }, { win: 5 });
    machine.spin.startAutoSpin(1);
    host.advance(2);
    // The one auto-spin asked for has been started, but the mode stays on until its free spin is
    // over.
    expect([machine.spin.isFreeSpin, machine.spin.isAutoSpin]).toEqual([true, true]);
    host.advance(5);
    expect([machine.spin.isFreeSpin, machine.spin.isAutoSpin]).toEqual([false, false]);
  });

  it("go on where the player left them", () => {
    const left = open(Free);
    spin(left, { freeSpins: 3 }, { win: 10 });
    host.advance(4);
    closePopup();
    host.advance(1.5);
    expect(left.spin.freeSpins.last).toBe(2);

    // Opened without closing the first machine, as when a player comes back. It begins in free
    // spins, with the 10 already won.
    const machine = open(Free);
    expect([machine.spin.isFreeSpin, machine.spin.freeSpins.totalWin]).toEqual([true, 10]);
    // Enough for the two spins left, which win nothing, so the balance ends at 1,000,000 - 1,500 +
    // 10 = 998,510.
    host.advance(10);
    closePopup();
    expect([machine.spin.isFreeSpin, player.balance]).toEqual([false, START - BET + 10]);
  });
});

it("ends with the game's node, in the middle of a spin", () => {
  const machine = open(noting("ParseSpin", "OnSpinCompleted"));
  spin(machine, { win: 10 });
  host.advance(0.3);
  expect(steps).toEqual(["ParseSpin"]);
  machines.close();
  host.advance(5);
  // OnSpinCompleted is not reached after the close, but the win of 10 that the server has granted
  // still gets to the player.
  expect([steps, player.balance]).toEqual([["ParseSpin"], START - BET + 10]);
  expect(open().isReady).toBe(true);
});
