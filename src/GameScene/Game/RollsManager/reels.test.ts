/*
 * These tests run the reels on a headless host, where time moves on by host.advance. Most of them
 * call open, which starts a machine of three reels and two rows and hands back the game with its
 * reels. The game and its reels are subclasses that note calls or hold an answer back, while
 * host.record collects the calls made to a named engine function. Since the machine is shared, it
 * is closed after each test.
 */
import { afterEach, describe, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CGame } from "#GameScene/CGame";
import { CIndexLayerDrawAfter } from "#GameScene/Game/RollsManager/CIndexLayerDrawAfter";
import { CLayerFixedElements } from "#GameScene/Game/RollsManager/CLayerFixedElements";
import { CRoll } from "#GameScene/Game/RollsManager/CRoll";
import { CRollsManager } from "#GameScene/Game/RollsManager/CRollsManager";
import { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";

/**
 * Empty on purpose: its type alone shows that a reel came from the CreateRoll override.
 */
class OwnRoll extends CRoll {}

class OwnReels extends CRollsManager {
  /**
   * While true, the reels report that they still move, whatever the base class finds. When false,
   * the answer of the base decides.
   */
  isWaiting = false;

  override CreateRoll(index: number): CRoll {
    return new OwnRoll(index);
  }

  override GetIsAllRollsStoped(): boolean {
    return !this.isWaiting && super.GetIsAllRollsStoped();
  }
}

class Game extends CGame {
  steps: string[] = [];

  override CreateRollsManager(): CRollsManager {
    return new OwnReels();
  }

  /**
   * Only notes the call; the base method is not run.
   */
  override StartStopRoll(rollIndex: number) {
    this.steps.push(`stops ${rollIndex}`);
  }
}
CGame.RegisterGameEngine(1, Game);

const machines = host.get(SlotMachines);

/**
 * The game is fetched after a tenth of a second of simulated time, not straight after opening.
 */
function open() {
  machines.open({ reels: 3, rows: 2 });
  host.advance(0.1);
  const game = CGame.Get() as Game;
  return { game, reels: game.GetRollsManager() as OwnReels };
}

const ids = (roll: CRoll) => roll.GetElements().map((element) => element.GetID());

afterEach(() => machines.close());

it("a game's own reels carry the symbols, with one above the window", () => {
  const { game, reels } = open();
  const roll = reels.GetRoll(1);
  expect([reels.GetRollsSize(), roll instanceof OwnRoll, reels.GetRoll(1) === roll]).toEqual([3, true, true]);

  // Each inner list is one reel, from the top down. With two rows, [1, 2] is read back as [2, 1,
  // 2]: the extra symbol above the window repeats the last one of the list.
  host.get(SlotServer).results.push({
    wheels: [
      [1, 2],
      [3, 4],
      [5, 6],
    ],
  });
  game.SpinStart();
  host.advance(3);
  expect([0, 1, 2].map((index) => ids(reels.GetRoll(index)))).toEqual([
    [2, 1, 2],
    [4, 3, 4],
    [6, 5, 6],
  ]);
  // Positions run from -1, above the window, to 1, the lower row. Position 2 is past the end and
  // gives null.
  expect(roll.GetElement(-1)?.GetPosInRoll()).toBe(-1);
  expect(roll.GetElement(2)).toBeNull();

  const empty = new CRoll(0);
  empty.Init([], { rows: 3 }, null);
  expect(empty.GetElements()).toEqual([]);
});

describe("the end of a spin", () => {
  it("tells a game of each reel before the engine stops it, in the order of stopping", () => {
    const { game, reels } = open();
    reels.SetUseJsBeginRollStop(true);
    const told = host.record("JsRollsManager_OnBeginRollStop");
    // The handler throws after its note, so the expected steps also show that a failing handler
    // doesn't keep the reel from stopping.
    reels.SetBeginRollStopHandler((index) => {
      game.steps.push(`begins ${index}`);
      throw new Error("broken");
    });
    // Reel 0 now stops after reel 2, and the disabled reel 1 is missing from both lists.
    reels.GetRoll(0).SetStopIndex(5);
    reels.GetRoll(1).SetEnableRoll(false);
    game.SpinStart();
    host.advance(3);
    expect(game.steps).toEqual(["begins 2", "stops 2", "begins 0", "stops 0"]);
    expect(told.map(([, index]) => index)).toEqual([2, 0]);

    // The first spin left four steps, so the slice from 4 holds the second spin alone. The order
    // 2, 0 still applies, but nothing is noted by the removed handler.
    reels.SetBeginRollStopHandler(null);
    game.SpinStart();
    host.advance(3);
    expect(game.steps.slice(4)).toEqual(["stops 2", "stops 0"]);
  });

  it("waits until the game's reels say that they have stopped", () => {
    const { game, reels } = open();
    reels.SetUseJsGetIsAllRollsStoped(true);
    reels.isWaiting = true;
    game.SpinStart();
    host.advance(5);
    expect(game.GetSpin()?.GetSpinCompleted()).toBe(false);
    reels.isWaiting = false;
    host.advance(1);
    expect(game.GetSpin()?.GetSpinCompleted()).toBe(true);
  });

  it("comes at once when the player has the reels stop", () => {
    const { game, reels } = open();
    let count = 0;
    // A count of 1 with three reels shows that the handler runs once for the whole stop, not once
    // for each reel.
    reels.SetOnExtremeStopHandler(new CNode(), () => count++);
    game.SpinStart();
    host.advance(0.2);
    game.StopAllRolls();
    host.advance(0.1);
    expect([count, reels.IsExtremeStop(), reels.GetIsAllRollsStoped()]).toEqual([1, true, true]);
  });
});

describe("fixed symbols", () => {
  it("are copies that stay while the reels spin on", () => {
    const { game, reels } = open();
    const layer = new CLayerFixedElements(game, 3, 2);
    const symbol = reels.GetRoll(1).GetElement(0)!;
    // The id is read before the spin, which may put another symbol in this cell.
    const id = symbol.GetID();
    layer.FixateElement(1, 0, true, false, symbol);
    // A cell can also be fixed without passing a symbol; it counts in Size like the other.
    layer.FixateElement(2, 1);
    game.SpinStart();
    host.advance(3);
    expect([layer.GetElement(1, 0)?.GetID(), layer.GetElement(1, 0) === symbol, layer.Size()]).toEqual([id, false, 2]);
    layer.ShowMe(false, true);
    expect([layer.GetElement(1, 0), layer.Size()]).toEqual([null, 0]);
  });

  it("are asked for with as many arguments as the caller gave", () => {
    const { game } = open();
    const layer = new CLayerFixedElements(game, 3, 2);
    const calls = host.record("JsLayerFixedElementsFixateElement");
    const symbol = new CGameElement({ attrs: {} });
    layer.FixateElement(1, 0);
    layer.FixateElement(1, 0, true);
    layer.FixateElement(1, 0, true, false);
    layer.FixateElement(1, 0, true, false, symbol);
    // The lengths matter here: an argument filled up with undefined would make a longer list, and
    // the comparison would fail. The symbol arrives as its engine handle, not as the wrapper.
    expect(calls.map(([, ...args]) => args)).toEqual([
      [1, 0],
      [1, 0, true],
      [1, 0, true, false],
      [1, 0, true, false, symbol.engineHandle],
    ]);
  });
});

it("numbered layers take their place below the first higher one", () => {
  const root = new CNode();
  const layers = new CIndexLayerDrawAfter(root);
  expect([layers.GetDrawAfterLayer(-1), layers.m_rootLayer.GetChildren()]).toEqual([null, []]);

  const seven = layers.GetDrawAfterLayer(7)!;
  const six = layers.GetDrawAfterLayer(6)!;
  seven.SetZOrder(4);
  six.SetZOrder(2);
  expect(layers.GetDrawAfterLayer(7)).toBe(seven);
  // Layer 5 takes the z-order 4 of layer 7, which was made first, and not the 2 of layer 6.
  // Nothing is higher than 9, so that layer gets 0.
  expect(layers.GetDrawAfterLayer(5)?.GetZOrder()).toBe(4);
  expect(layers.GetDrawAfterLayer(9)?.GetZOrder()).toBe(0);
  expect(seven.GetName()).toBe("IndexLayerDrawAfter::LayerDrawAfterLayer_7");
});

it("what the engine lacks is null", () => {
  const { reels } = open();
  const roll = reels.GetRoll(0);
  expect([reels.GetLayerButton(), reels.GetSoundStop(0), roll.GetDrawAfterLayer(-1), roll.m_slotfire]).toEqual(
    Array(4).fill(null),
  );
  // Given a proxy alone, the constructor wraps the handle it holds instead of making a new layer.
  // The reel's handle merely serves as one that exists.
  expect(new CLayerFixedElements(new CProxy(roll.engineHandle)).engineHandle).toBe(roll.engineHandle);
});
