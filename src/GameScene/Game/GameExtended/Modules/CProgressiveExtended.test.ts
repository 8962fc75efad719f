/*
 * Runs the jackpot panel inside a whole headless slot machine and checks its counters, covers,
 * sounds and win animations. Each test opens a machine with the server's jackpots and the module's
 * settings, then changes the bet, spins or raises the panel's own events, and reads the result
 * from the art or from recorded engine calls. `open` has to come first, since it fills the shared
 * `game` and `panel` that the other helpers use. Host time must be advanced before a counter shows
 * its final value.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CGame } from "#GameScene/CGame";
import { CGameExtended } from "#GameScene/Game/GameExtended/CGameExtended";
import { EProgressiveExEvents } from "#GameScene/Game/GameExtended/Modules/EProgressiveExEvents";
import { controlPanelArt } from "#headless/art/controlPanel";
import { counter, layer, num, player } from "#headless/compositions/art";
import { Bets } from "#headless/slot/Bets";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";

CGame.RegisterGameEngine(1, CGameExtended);
const machines = host.get(SlotMachines);
const server = host.get(SlotServer);
const bets = host.get(Bets);

/** The bet per line at first; on three lines, the total bet is 300. */
const BET = 100;
/**
 * "7" is a kind whose name looks like an id: the string finds this kind, while the number 7 finds
 * the jackpot with that id.
 */
const kinds = ["mini", "major", "7"];
let game: CGameExtended;
let panel: CAEPlayer;

/** Opens a machine that shows the jackpots. */
function open(jackpots: unknown, settings: object = {}) {
  // The server's answer must be in place before the machine opens and asks for it.
  server.opening = { jackpots };
  machines.open({ config: { modules: { progressive_panel: { items: kinds, player: "jackpots", ...settings } } } });
  host.advance(2);
  game = CGame.Get() as CGameExtended;
  panel = game.GetSkin().FirstAEPlayer("jackpots")!;
}

const jackpot = (type: string, settings: object = {}, activationTotalBet?: number) => ({
  type,
  balance: 1000,
  config: { coef: 2, ...(activationTotalBet === undefined ? {} : { activationTotalBet }) },
  ...settings,
});

/**
 * The panel recalculates on the custom bet's event but reads the total bet from the game, so the
 * game's bet is set first.
 */
function setBet(bet: number) {
  game.SetBet(bet);
  game.SetCustomBet(bet);
}
const run = (event: keyof typeof EProgressiveExEvents, data?: unknown) =>
  game.GetEventsController().RunEvent(EProgressiveExEvents[event], data);
const value = (kind = "mini") => panel.FirstAERotationCounter(`rc_${kind}`)!.GetValue();
/** Lets the counter run, and returns its first and its last value. */
const rolled = (kind = "mini") => {
  // Read before time passes, this is the value that the counter has fallen back to, or the one it
  // goes on from.
  const start = value(kind);
  host.advance(2);
  return [start, value(kind)];
};
const isCovered = (kind: string) => panel.FirstLayer(`disable_${kind}`)!.GetActive();
const coverText = (kind: string) => panel.FirstNumLabel(`disable_${kind}/num_disable_text`, true)!.GetText();

// Only "mini" and "major" get a cover and a win animation; "7" has just a counter, so the panel
// must cope with missing parts.
beforeEach(() => {
  bets.set(BET);
  host.art({
    ...controlPanelArt,
    "skin.xsp": {
      parts: [
        player("jackpots", [
          ...kinds.map((kind) => counter(`rc_${kind}`)),
          ...["mini", "major"].map((kind) => layer(`disable_${kind}`, [num("num_disable_text")], { hidden: true })),
          player("ae_win_mini", { loopPoints: ["start", "end"] }),
          player("ae_win_major", { loopPoints: ["start", "end"] }),
        ]),
      ],
    },
  });
});
// The server is shared by the tests, so jackpots left in `opening` would reach the next machine.
afterEach(() => {
  machines.close();
  server.opening = {};
});

describe("the counters", () => {
  it("run up to what a jackpot is worth at this bet", () => {
    open([null, jackpot("mini"), jackpot("major", { balance: 0 }), jackpot("unknown")], { roll_back_value: 50 });
    // At a total bet of 300 and a `coef` of 2, "mini" is worth 2 * 300 + 1000 = 1600, and "major"
    // 600 without a balance. "7" has no record and stays at 0.
    expect([value("mini"), value("major"), value("7")]).toEqual([1600, 600, 0]);
    setBet(2 * BET);
    expect(rolled()).toEqual([2150, 2200]);
  });

  // Each case ends at 2 * 600 + 1000 = 2200. The fixed 10 gives 2190, 50 percent gives 1100, and
  // the kind's own 25 percent takes off 550, which gives 1650. A setting of 0 passes the choice on
  // to the next one.
  it.each([
    ["a fixed amount first", { roll_back_value: 10, roll_back_percent: 50, roll_back_config: { mini: 25 } }, 2190],
    ["a percentage next", { roll_back_value: 0, roll_back_percent: 50, roll_back_config: { mini: 25 } }, 1100],
    ["that of the kind last", { roll_back_config: { mini: 25 } }, 1650],
    ["nothing when the kind has none", { roll_back_config: { major: 25 } }, 2200],
    ["nothing by default", {}, 2200],
  ])("fall back by %s", (_case, settings, start) => {
    open([jackpot("mini")], settings);
    setBet(2 * BET);
    expect(rolled()).toEqual([start, 2200]);
  });

  it("go on from where they are when a spin brings data, and show a win until new data comes", () => {
    open([jackpot("mini")], { roll_back_value: 50 });
    const spin = (jackpots?: unknown) => {
      server.results.push({ jackpots });
      game.SpinStart();
      host.advance(5);
      return value();
    };
    expect(spin([jackpot("mini", { balance: 1100, win: 77 })])).toBe(77);
    // A result without jackpots, or with a list that leaves out "mini", doesn't clear its win.
    expect([spin(), spin([jackpot("major")]), spin([])]).toEqual([77, 77, 77]);
    // A balance of 0 keeps the earlier 1100, while the missing win clears the 77: 600 + 1100 =
    // 1700.
    expect(spin([jackpot("mini", { balance: 0 })])).toBe(1700);
    // This `config` has no `coef`, so the earlier 2 still counts: 600 + 3000 = 3600.
    run("ee_ParseData", { jackpots: [jackpot("mini", { balance: 3000, config: { activationTotalBet: 1 } })] });
    expect(rolled()).toEqual([1700, 3600]);
  });

  it("roll once for each change of the bet", () => {
    open([jackpot("mini")], { roll_back_value: 50 });
    const rolls = host.record("JsAERotationCounter_SetValue");
    const count = (step: () => void) => {
      step();
      // A roll sets each of the three counters once, so the division gives the number of rolls.
      return rolls.splice(0).length / kinds.length;
    };
    // The panel has seen no bet yet, so even the unchanged bet of 100 rolls the counters once.
    expect(count(() => setBet(BET))).toBe(1);
    expect(count(() => setBet(BET))).toBe(0);
    expect(count(() => game.OnReceiveGetBetsLevelUp())).toBe(0);
    game.SetBet(2 * BET);
    expect(count(() => game.EndFreeSpin(true))).toBe(1);
    game.SetBet(BET);
    expect(count(() => game.OnReceiveGetBetsLevelUp())).toBe(1);
  });
});

describe("a jackpot that the bet doesn't qualify for", () => {
  const texts = { activation_text_begin: "BET ", activation_text_end: "!", level_up_text: "LEVEL UP" };

  it("is covered, with the bet that it takes", () => {
    open([jackpot("mini", {}, 600), jackpot("major", {}, 0), jackpot("7")], texts);
    expect([isCovered("mini"), coverText("mini")]).toEqual([true, "BET 600!"]);
    // A needed bet of 0 stands for a jackpot that takes a higher level, so no bet uncovers it.
    expect([isCovered("major"), coverText("major")]).toEqual([true, "LEVEL UP"]);
    host.press(game.GetControlPanel()!.GetNextBetButton());
    expect([game.GetTotalBet(), isCovered("mini"), isCovered("major")]).toEqual([750, false, true]);
    // Three lines at 199 make 597, just short of the 600 needed; 200 meets it exactly.
    setBet(2 * BET - 1);
    expect(isCovered("mini")).toBe(true);
    setBet(2 * BET);
    expect(isCovered("mini")).toBe(false);
  });

  it("is announced with one sound when it comes within reach", () => {
    open([jackpot("mini", {}, 600), jackpot("major", {}, 600)], { item_activate_sound: "open.mp3" });
    const sounds = host.record("JsSoundOAL");
    setBet(2 * BET);
    // Both jackpots come within reach at once, yet the sound plays once for the whole panel.
    expect(sounds.splice(0).map(([file]) => file)).toEqual(["Sounds/open.mp3"]);
    setBet(3 * BET);
    setBet(BET);
    expect(sounds).toEqual([]);

    // New data alone doesn't check the jackpots against the bet again; the level-up event does.
    run("ee_ParseData", { jackpots: [jackpot("mini", {}, 0)] });
    expect(sounds).toEqual([]);
    game.OnReceiveGetBetsLevelUp();
    expect(sounds).toHaveLength(1);
  });

  it("doesn't play its win", () => {
    open([jackpot("mini", {}, 600), jackpot("major", {}, 0)]);
    const played = host.record("JsAEPlayerReplay");
    const plays = (key: string) => {
      run("ee_AnimateWin", key);
      return played.splice(0).length;
    };
    // "mini" and "major" are covered here, and "7" has no win animation in the art.
    expect([plays("mini"), plays("major"), plays("7")]).toEqual([0, 0, 0]);
    setBet(2 * BET);
    expect([plays("mini"), plays("major")]).toEqual([1, 0]);
    host.advance(2);
    expect(panel.FirstAEPlayer("ae_win_mini")!.GetCurrentTime()).toBe(1);
  });
});

describe("a game", () => {
  it("drives the counters by kind or by id", () => {
    open([jackpot("mini", { id: 7, win: 5 }), jackpot("7", { id: 0, balance: 0 })], { roll_back_value: 50 });
    expect(value()).toBe(5);
    // The number 7 is the id of "mini". Rolling back ignores its win of 5 and uses 1600, less the
    // fixed 50.
    run("ee_RollBackCounter", 7);
    expect(rolled()).toEqual([1550, 1600]);
    run("ee_SetToWinCounter", "mini");
    expect([value(), value("7")]).toEqual([5, 600]);
    run("ee_ResetBalance", 7);
    run("ee_ResetCounter", 7);
    // Without its balance, "mini" is worth 2 * 300 = 600, the same as "7".
    expect([value(), value("7")]).toEqual([600, 600]);
    run("ee_ResetWin", "mini");
    run("ee_SetToWinCounter", "mini");
    run("ee_SetToWinCounter", "7");
    expect([value(), value("7")]).toEqual([0, 0]);
  });

  it("may name a jackpot that isn't there", () => {
    open([jackpot("mini")]);
    // `ee_ParseData` takes a record instead of a key, so it is left out of the loop and raised by
    // itself below.
    const { ee_ParseData: _, ...keyed } = EProgressiveExEvents;
    for (const event of Object.keys(keyed) as (keyof typeof keyed)[]) {
      for (const key of ["none", 99, undefined]) run(event, key);
    }
    run("ee_ParseData");
    expect(value()).toBe(1600);
  });

  it("opens and plays without the art of the panel, and without jackpots", () => {
    // Without the panel's art `panel` is not set, so this test can't use the helpers that read
    // counters or covers.
    host.art({ "skin.xsp": {} });
    open({}, { items: null });
    open([jackpot("mini", {}, 600)]);
    setBet(2 * BET);
    run("ee_AnimateWin", "mini");
    run("ee_ResetCounter", "mini");
    expect(game.IsGameReady()).toBe(true);
  });
});
