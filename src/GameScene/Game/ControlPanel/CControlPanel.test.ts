/*
 * Drives a control panel inside a running slot machine on the headless host and checks both what
 * it shows and which steps the engine offers it. `Game` is registered under number 1 and makes a
 * `LoggingPanel`, so a press on a widget goes from the host through the engine to the panel's
 * overrides, which log it and pass it on to the base. `game` and `panel` are fetched anew before
 * each test, and the log starts empty. Tests move time on by hand, so the outcome of a spin or a
 * count is checked after `host.advance` or `host.frame`.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { CCheckBox } from "#CorvelFramework/GUI/CCheckBox";
import { engine, type Handle } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CControlPanel } from "#GameScene/Game/ControlPanel/CControlPanel";
import { controlPanelArt } from "#headless/art/controlPanel";
import type { EngineControlPanel } from "#headless/controlPanel/EngineControlPanel";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { Bets } from "#headless/slot/Bets";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";

/** Logs steps that the engine offers. With "OnSpinPressed" in `declines`, it ignores presses on the spin button. */
class LoggingPanel extends CControlPanel {
  /**
   * An entry is the step's name followed by the arguments as passed; defaults that the base fills
   * in don't appear.
   */
  log: unknown[][] = [];
  declines: string[] = [];

  override OnSpinPressed() {
    this.log.push(["OnSpinPressed"]);
    if (!this.declines.includes("OnSpinPressed")) super.OnSpinPressed();
  }
  override SetWin(...args: [number, number?, boolean?]) {
    this.log.push(["SetWin", ...args]);
    super.SetWin(...args);
  }
  override UpdateBetLabels(...args: [boolean?, boolean?]) {
    this.log.push(["UpdateBetLabels", ...args]);
    super.UpdateBetLabels(...args);
  }
}

class Game extends CGame {
  override CreateControlPanel(lineButtons: Handle) {
    return new LoggingPanel(lineButtons);
  }
}
CGame.RegisterGameEngine(1, Game);

const machines = host.get(SlotMachines);
const bets = host.get(Bets);
let game: CGame;
let panel: LoggingPanel;

beforeEach(() => {
  // The art has to be there before the machine opens, because the panel takes its widgets from it.
  host.art(controlPanelArt);
  bets.set(500);
  machines.open();
  host.advance(0.5);
  game = CGame.Get()!;
  panel = game.GetControlPanel() as LoggingPanel;
  // Drops whatever was logged while the machine opened, so that a test sees its own steps alone.
  panel.log.length = 0;
});
afterEach(() => machines.close());

const isSpinning = () => !game.GetSpin().GetSpinCompleted();

describe("a press on the spin button", () => {
  it("spins, and shows what was won", () => {
    // Queued before the press, so that the spin finds this result.
    host.get(SlotServer).results.push({ win: 700 });
    expect(host.press(panel.GetSpinButton())).toBe(true);
    expect(isSpinning()).toBe(true);
    host.advance(5);
    // `SetWinInternal` passes all three values on, so the log has time 0 and `false` as well as
    // the 700.
    expect(panel.log).toEqual([["OnSpinPressed"], ["SetWin", 700, 0, false]]);
    expect(panel.GetWinLabel()?.GetNum()).toBe(700);
  });

  it("goes no further than a panel that takes it over", () => {
    // The override still logs the press but skips the base, which is what would have asked the
    // engine to spin.
    panel.declines = ["OnSpinPressed"];
    host.press(panel.GetSpinButton());
    expect([panel.log, isSpinning()]).toEqual([[["OnSpinPressed"]], false]);
  });

  it("counts on a button that a game has put there, and not on the old one any more", () => {
    // Fetched before the swap, because the property answers the new button afterwards.
    const old = panel.m_spinButton!;
    const own = new CButton(new CSprite().SetSize([10, 10]));
    panel.AddChild(own);
    panel.m_spinButton = own;
    host.press(old);
    expect(panel.log).toEqual([]);
    host.press(own);
    expect(panel.log).toEqual([["OnSpinPressed"]]);
    panel.m_spinButton = null;
    expect(panel.m_spinButton).toBeNull();
  });
});

describe("locks", () => {
  const { LS_game } = engine;
  // Any number other than `LS_game` will do: it stands for a second, independent source.
  const other = LS_game + 7;

  it("belong to their sources, and keep spins back while one of them wants that", () => {
    expect(panel.AddLock(LS_game, true)).toEqual({ locked: true, spinLocked: true });
    // This lock leaves spins alone, yet `spinLocked` stays true because the first source still
    // wants them held back.
    expect(panel.AddLock(other, false)).toEqual({ locked: true, spinLocked: true });
    host.press(panel.GetSpinButton());
    expect(panel.log).toEqual([]);
    // Releases the lock of `LS_game`, the default source. The other one remains, so the panel is
    // still locked but can spin again.
    panel.LockControlPanel(false);
    expect(panel.IsPanelLocked()).toBe(true);
    host.press(panel.GetSpinButton());
    expect(isSpinning()).toBe(true);
    // Both sources of this test are gone now, but the spin is still running and the panel stays
    // locked until it has ended.
    expect(panel.RemoveLock(other, false)).toEqual({ locked: true, spinLocked: true });
    host.advance(5);
    expect(panel.IsPanelLocked()).toBe(false);
  });

  it("have no effect while they are switched off", () => {
    panel.LockControlPanel(true);
    // Only the effect goes: the lock itself is kept, and shows again once locking is back on.
    panel.m_isEnablePanelLocking = false;
    expect(panel.IsPanelLocked()).toBe(false);
    panel.EnablePanelLocking(true);
    expect(panel.IsPanelLocked()).toBe(true);
  });
});

describe("bets", () => {
  const total = () => panel.GetLabelTotalBet()?.GetNum();

  it("go up and down the player's ladder and show for all lines", () => {
    // The label shows the bet times the three lines: 500 * 3 = 1500, and 3000 after the step up to
    // 1000.
    expect(total()).toBe(500 * 3);
    host.press(panel.GetNextBetButton());
    expect([game.GetBet(), total()]).toEqual([1000, 3000]);
    expect(panel.log).toEqual([["UpdateBetLabels", false]]);
    host.press(panel.GetPrevBetButton());
    // Two steps down from 1000: first 500, then 250.
    host.press(panel.GetPrevBetButton());
    expect(game.GetBet()).toBe(250);
    host.press(panel.GetMaxBetCheckBox());
    // At 10,000 the ladder ends, so the button for the next bet refuses the press.
    expect([game.GetBet(), host.press(panel.GetNextBetButton())]).toEqual([10_000, false]);
  });

  it("stay while the panel or the bet controls are locked", () => {
    // The second argument leaves spins free; the bet buttons are locked all the same.
    panel.LockControlPanel(true, false);
    host.press(panel.GetNextBetButton());
    panel.LockControlPanel(false);
    panel.LockBetChanger(true);
    host.press(panel.GetNextBetButton());
    expect(game.GetBet()).toBe(500);
    panel.LockBetChanger(false);
    host.press(panel.GetNextBetButton());
    expect(game.GetBet()).toBe(1000);
  });

  it("can be the ultra bet where the player has one", () => {
    expect([panel.IsNeedUltraBetInternal(), panel.GetUltraBet()]).toEqual([false, null]);
    const player = host.get(PlayerAccount);
    // With this entry the player has an ultra bet, and `GetUltraBet` answers an object from then
    // on. `ChangeBet` switches to 50,000 and, called again, back to the 500 from before.
    player.bets.push([50_000, engine.tb_UltraBet]);
    const ultraBet = panel.GetUltraBet()!;
    ultraBet.ChangeBet();
    expect([ultraBet.IsBetUltra(), game.GetBet()]).toEqual([true, 50_000]);
    ultraBet.ChangeBet();
    expect([ultraBet.IsBetUltra(), game.GetBet()]).toEqual([false, 500]);
    // The setup before each test doesn't reset the player's bets, so the entry has to be taken out
    // here.
    player.bets.pop();
  });
});

describe("auto-spin", () => {
  it("starts with the number that the player picks, and a second press stops it", () => {
    const log: string[] = [];
    panel.AddOnAutospinStartHandler(game, () => log.push("start"));
    panel.AddOnAutospinStopHandler(game, () => log.push("stop"));
    const [auto, ten] = ["btn_auto", "btn_auto_0"].map((name) => panel.GetPanel().FirstButton(name)!);
    // The numbers can't be pressed until the auto-spin button has brought them up.
    expect(host.press(ten!)).toBe(false);
    host.press(auto!);
    expect(host.press(ten!)).toBe(true);
    host.advance(0.1);
    // Ten were picked and the first is already running, which leaves 9.
    expect([game.GetSpin().GetAutoSpinCount(), isSpinning()]).toEqual([9, true]);
    host.press(auto!);
    // Long enough for the running spin to end; had the auto-spin gone on, another would be running
    // now.
    host.advance(5);
    expect([log, isSpinning()]).toEqual([["start", "stop"], false]);
  });

  it("is stopped by whoever has something to show", () => {
    panel.OnContinueAutoSpin(3);
    const stopped = host.record("JsControlPanelOnAutospinStop");
    panel.OnAutospinStop();
    panel.OnAutospinStop(game.GetSpin());
    // The first argument of a recorded call is the panel's own handle, so it is skipped. A stop
    // without a node arrives as null.
    expect(stopped.map(([, node]) => node)).toEqual([null, game.GetSpin().engineHandle]);
    expect(game.GetSpin().GetIsAutoSpin()).toBe(false);
    // The cast gets a number past the compiler to reach the check at run time.
    expect(() => panel.OnAutospinStop(5 as unknown as CNode)).toThrow(
      "CControlPanel OnAutospinStop call with wrong argument",
    );
  });
});

it("stops the reels early, unless a feature has switched that off", () => {
  const timeOfSpin = () => {
    const start = host.world.now;
    host.press(panel.GetSpinButton());
    host.advance(0.1);
    host.press(panel.GetExtremeStopButton());
    // Goes frame by frame, so the measured time is exact to a frame. It includes the 0.1 seconds
    // before the stop.
    while (isSpinning()) host.frame();
    return host.world.now - start;
  };
  expect(timeOfSpin()).toBeLessThan(0.6);
  game.GetSpin().SetExtremeStopState(engine.eExtremeStopState.eESS_disable);
  expect(timeOfSpin()).toBeGreaterThan(1);
});

it("has a form for free spins, with widgets of its own", () => {
  // Asks the engine's object behind the sprite, not the wrapper.
  const isShown = (sprite: CSprite) => host.behind(sprite).isShown;
  // These `Internal` methods are the ones that the engine calls, so the test takes the engine's
  // part here.
  panel.SetIsFreeSpinInternal(true);
  panel.SetFreeSpinInternal(4, 10);
  panel.SetTotalWinInternal(900);
  expect([isShown(panel.GetPanel()), isShown(panel.GetFreeSpinPanel())]).toEqual([false, true]);
  expect(panel.GetTotalWinFreeSpinsLabel()?.GetNum()).toBe(900);
  expect(panel.GetFreeSpinPanel().FirstFontLabel("txt_freespins")?.GetText()).toBe("4/10");
  panel.SetIsFreeSpinInternal(false);
  expect(isShown(panel.GetPanel())).toBe(true);
});

it("counts a win up, and can end the counting", () => {
  // Counts to 1000 in 2 seconds at an even pace, so 1 second later the label stands at 500.
  panel.SetWin(1000, 2);
  host.advance(1);
  expect(panel.GetWinLabel()?.GetNum()).toBe(500);
  panel.FinishChangeWinNum();
  expect(panel.GetWinLabel()?.GetNum()).toBe(1000);
});

it("answers widgets in their classes, and nothing for those that the art lacks", () => {
  panel.m_maxBetLabel = new CCheckBox(new CSprite());
  expect(panel.m_maxBetLabel).toBeInstanceOf(CCheckBox);
  expect([panel.m_bufAutoSpin, panel.GetWinFreeSpinsLabel()]).toEqual([10, null]);

  // Without art there is still a panel to search, but no widget is found in it.
  const bare = new CControlPanel(null, "no art", "no art");
  expect([bare.GetPanel().FirstButton("btn_spin"), bare.GetSpinButton(), bare.GetMaxBetCheckBox()]).toEqual([
    null,
    null,
    null,
  ]);
});

it("takes a point from at least two numbers", () => {
  // The third number is ignored; were it read as a coordinate, the point would lie outside.
  expect(panel.IsPointInside([0, 0, 5000])).toBe(true);
  expect(panel.IsPointInside([5000, 0])).toBe(false);
  expect(() => panel.IsPointInside([1])).toThrow("array should contain at least 2 numbers");
});

it("is not asked when it only wraps a panel", () => {
  // Handing in a `CProxy` makes a wrapper, so the press on the engine's side never reaches the
  // override and the log stays empty.
  const wrapper = new LoggingPanel(new CProxy(engine.JsControlPanel(null, "", "")));
  host.behind<EngineControlPanel>(wrapper).pressSpin();
  expect([wrapper.log, wrapper.IsV2()]).toEqual([[], true]);
});
