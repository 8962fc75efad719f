/*
 * Plays rounds of free spins in a headless client and checks which popups appear, how they close
 * and that the spins end once. `Game` stands in for a real machine and logs the name of each popup
 * it makes. The tests queue server results, move time on with `host.advance` and then act on the
 * popup on top. Each test gets a newly opened machine, and what is on screen is deleted
 * afterwards.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { engine, type Vector } from "#engine";
import { CGame } from "#GameScene/CGame";
import { gamePopupArt } from "#headless/art/gamePopups";
import { Environment } from "#headless/environment/Environment";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import type { GamePopup } from "#headless/popups/GamePopup";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer, type SpinResult } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import { CPopUpEndFreespin } from "#PopUp/FreeSpin/CPopUpEndFreespin";
import { CPopUpExtraFreespin } from "#PopUp/FreeSpin/CPopUpExtraFreespin";
import { CPopUpFreeSpinEndBadLuck } from "#PopUp/FreeSpin/CPopUpFreeSpinEndBadLuck";
import { CPopUpStartFreespin } from "#PopUp/FreeSpin/CPopUpStartFreespin";

/** Announces its free spins with the engine's popups. */
class Game extends CGame {
  popups: string[] = [];

  /**
   * Loads a layout into the popup, since these three constructors load none, and logs its name.
   */
  private made<T extends { GetName(): string; LoadResourceAE(path: string): unknown }>(popup: T): T {
    popup.LoadResourceAE("Data/Graphics/Game/FreeSpin/fscompleted");
    this.popups.push(popup.GetName());
    return popup;
  }
  override CreatePopUpBonusFreespin() {
    return this.made(new CPopUpStartFreespin(engine.TypeShowAnim.eNoAnim));
  }
  override CreatePopUpExtraFreespin() {
    return this.made(new CPopUpExtraFreespin(engine.TypeShowAnim.eNoAnim));
  }
  override CreatePopUpFreeSpinEnd() {
    return this.made(new CPopUpEndFreespin(engine.TypeShowAnim.eNoAnim));
  }
  /**
   * Does not go through `made`, because this popup loads its layout in its own constructor.
   */
  override CreatePopUpFreeSpinEndBadLuck() {
    const popup = super.CreatePopUpFreeSpinEndBadLuck();
    this.popups.push(popup.GetName());
    return popup;
  }
}
// Must run before a machine is opened, as the cast of `CGame.Get()` to `Game` relies on it.
CGame.RegisterGameEngine(1, Game);

const machines = host.get(SlotMachines);
const environment = host.get(Environment);
const queue = host.get(PopupQueue);
let game: Game;

beforeEach(() => {
  host.art(gamePopupArt);
  machines.open();
  host.advance(0.5);
  game = CGame.Get() as Game;
});
afterEach(() => {
  for (const popup of queue.onScreen) popup.delete();
  machines.close();
  host.advance(0.5);
});

/**
 * Queues the results before the spin starts, so that the first answers this spin and the rest are
 * left for the free spins that follow.
 */
function spin(...results: SpinResult[]) {
  host.get(SlotServer).results.push(...results);
  game.SpinStart();
  host.advance(3);
}

/** The client's popup on top. */
const top = <T>() => queue.top?.client.active as T;

describe("the popups of free spins", () => {
  it("start them, announce further ones and end them with what they have won", () => {
    const { balance } = host.get(PlayerAccount);
    // The paid spin wins one free spin, that one wins another, and the last wins 300. This brings
    // up the start, extra and end popups in turn.
    spin({ freeSpins: 1 }, { freeSpins: 1 }, { win: 300 });
    expect([game.popups, game.GetIsFreeSpin()]).toEqual([["CPopUpStartFreespin"], false]);
    top<CPopUpStartFreespin>().StartPressed();
    host.advance(4);
    expect([game.popups.at(-1), game.GetIsFreeSpin()]).toEqual(["CPopUpExtraFreespin", true]);
    top<CPopUpExtraFreespin>().Close();
    host.advance(4);
    expect(game.popups.at(-1)).toBe("CPopUpEndFreespin");
    top<CPopUpEndFreespin>().EndPressed();
    host.advance(2);
    // The balance was read before the first spin, so the difference covers the whole round: 300 -
    // 1500 = -1200.
    expect([game.GetIsFreeSpin(), host.get(PlayerAccount).balance - balance]).toEqual([false, 300 - 1500]);
  });

  it("go by themselves during auto-spin, unless they shall not", () => {
    // This popup is never queued, so it has no wait and does not count in `queue.onScreen` below.
    const popup = new CPopUpStartFreespin(engine.TypeShowAnim.eNoAnim);
    expect(popup.m_timeToCloseAction).toBeNull();
    for (const [isClosing, left] of [
      [true, 0],
      [false, 1],
    ] as const) {
      const popup = game.CreatePopUpBonusFreespin();
      // The flag and the auto-spin are both set before the popup is queued, because the wait is
      // expected half a second later.
      popup.m_autoSpinsActiveClose = isClosing;
      game.GetControlPanel()!.LockControlPanel(true);
      game.GetSpin().AutoSpinStart(5);
      queue.add(host.behind<GamePopup>(popup));
      host.advance(0.5);
      expect(popup.m_timeToCloseAction !== null).toBe(isClosing);
      host.advance(4);
      // The popup of the first round has gone by the second, so the one left there is the popup
      // that shall not close.
      expect(queue.onScreen).toHaveLength(left);
    }
  });
});

describe("the popup after free spins without luck", () => {
  /** Shows the popup in a machine whose control panel is locked, as at the end of free spins. */
  function show(autoSpins = 0, seconds?: number): CPopUpFreeSpinEndBadLuck {
    // Time and auto-spin come before the constructor, which reads both while it loads the layout.
    // Leaving `seconds` out clears the setting of an earlier test.
    environment.parameters.freespin_timer_end = seconds;
    game.GetControlPanel()!.LockControlPanel(true);
    if (autoSpins) game.GetSpin().AutoSpinStart(autoSpins);
    const popup = new CPopUpFreeSpinEndBadLuck(game);
    queue.add(host.behind<GamePopup>(popup));
    host.advance(1);
    return popup;
  }

  it("ends the free spins of the machine", () => {
    // No result is queued for the free spin itself. It wins nothing, which leads to the popup
    // without luck.
    spin({ freeSpins: 1 });
    const opened: string[] = [];
    // The popup sends this event from its constructor, so the handler has to be there before the
    // free spins start.
    CGame.AddHandlerForGameEvent(engine.EVENT_GAME_FREE_SPIN_END_POPUP_OPEN, game, () => opened.push("opened"));
    top<CPopUpStartFreespin>().StartPressed();
    host.advance(4);
    expect([game.popups.at(-1), opened]).toEqual(["CPopUpFreeSpinEndBadLuck", ["opened"]]);
    host.press(top<CPopUpFreeSpinEndBadLuck>().m_res!.FirstButton("btn_collect"));
    host.advance(2);
    expect([game.GetIsFreeSpin(), queue.onScreen.length]).toEqual([false, 0]);
  });

  it.each([
    ["in auto-spin, after the server's time", 3, 5, true],
    ["not without auto-spin", 0, 5, false],
    ["not without a time", 3, 0, false],
    ["not without a setting", 3, undefined, false],
  ])("collects by itself %s", (_case, autoSpins, seconds, isCollected) => {
    const ended = host.record("JsSpinFreeSpinEnd");
    const popup = show(autoSpins, seconds);
    // `show` has already used 1 second, so this makes 4.5 of the 5 seconds; the next 2 go past the
    // end of the wait.
    host.advance(3.5);
    expect(ended).toHaveLength(0);
    host.advance(2);
    expect([ended.length, popup.proxy === null]).toEqual([Number(isCollected), isCollected]);
  });

  // Each action yields true, so that one `expect` can check them all; comparing with undefined
  // does this for calls that return nothing.
  it.each([
    ["the button", (popup: CPopUpFreeSpinEndBadLuck) => host.press(popup.m_res!.FirstButton("btn_collect"))],
    ["the space key", (popup: CPopUpFreeSpinEndBadLuck) => host.behind<GamePopup>(popup).pressSpace() === undefined],
    ["the back key", () => queue.pressBack()],
    ["a close by its owner", (popup: CPopUpFreeSpinEndBadLuck) => popup.OnClose() === undefined],
  ])("ends the free spins once, whatever comes after %s", (_case, collect) => {
    const ended = host.record("JsSpinFreeSpinEnd");
    // After the 1 second in `show`, 0.05 seconds of the first wait are left. The 0.1 seconds below
    // therefore pass its end while the popup is still leaving the screen.
    const popup = show(3, 1.05);
    // Starts a second wait, which replaces the first in `m_timeToCloseAction`. Collecting deletes
    // the one in the field, so the first may still run out.
    popup.LoadFreeSpinEndBadLuck();
    expect([collect(popup), ended.length]).toEqual([true, 1]);
    host.advance(0.1);
    expect(queue.pressBack()).toBe(true);
    host.advance(2);
    expect([ended.length, popup.proxy]).toEqual([1, null]);
  });

  it("goes by itself without its button", () => {
    // An empty layout has no "btn_collect". As `show()` sets neither auto-spin nor a time, the
    // close must come from `closeByButton`.
    host.art({ "Data/Graphics/Game/FreeSpin/fscompleted": {} });
    const ended = host.record("JsSpinFreeSpinEnd");
    const popup = show();
    host.advance(5);
    expect([ended.length, popup.proxy]).toEqual([1, null]);
  });

  it("is as wide as the screen on phones, and in a browser that stands upright", () => {
    const popup = show();
    const geometry = () => popup.ChangePopUpGeometry([9, 9], [3, 4]);
    // The scale is the screen's width divided by the layout's, which is 1000 here. The scale of 9
    // passed in is ignored, and the offset comes back unchanged.
    const width = host.world.root.size[0] / 1000;
    expect(geometry()).toEqual([width, width, 3, 4]);

    host.replace("IPhone", false);
    expect(geometry()).toEqual(engine.JsPopUpGameChangePopUpGeometry(popup.engineHandle, [9, 9], [3, 4]));
    host.replace("OS", engine.OS_EMSCRIPTEN);
    host.replace("JsCasinoSceneManagerIsWebVertical", () => true);
    host.replace("JsGameGetProportionalScale", (): Vector => [2, 3]);
    // Made while `IPhone` is false, so its constructor measures nothing and the scale stays 0
    // until `ChangePopUpGeometry` needs it. On a screen 500 wide, 0.5 times [2, 3] would give [1,
    // 1.5].
    const other = new CPopUpFreeSpinEndBadLuck(game);
    expect(other.m_iphoneScale).toEqual([0, 0]);
    expect(other.ChangePopUpGeometry([1, 1], [3, 4])).toEqual([width * 2, width * 3, 3, 4]);
  });
});

it("starts no free spins when the machine closes under their popup", () => {
  spin({ freeSpins: 1 });
  // Recording begins once the popup is up, so only calls made by closing the machine would be
  // caught.
  const changed = host.record("JsGameChangingSkin");
  machines.close();
  expect([queue.onScreen.length, changed]).toEqual([0, []]);
});
