/*
 * Checks how symbols and the engine work together: which steps the engine calls and when, what
 * copies take over, and how sounds and looks are chosen. `Watched` writes its steps to the shared
 * list `steps`, and `Game` creates it for kinds whose type is "watched". Some tests run a whole
 * spin on a headless machine, with results queued at the slot server; others need only a single
 * symbol. Tests that read `steps` empty it first, since opening a machine can already add to it.
 */
import { afterEach, describe, expect, it } from "vitest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine, type Handle } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CBlankElement } from "#GameScene/Game/RollsManager/GameElement/CBlankElement";
import { CConsistingElement } from "#GameScene/Game/RollsManager/GameElement/CConsistingElement";
import {
  CGameElement,
  type ElementParams,
  type StopSound,
} from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import { sprite } from "#headless/compositions/art";
import type { EngineSymbol } from "#headless/reels/EngineSymbol";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { EngineSound } from "#headless/sound/EngineSound";
import { host } from "#headless/testing";

const steps: string[] = [];

/** A symbol that adds its steps to `steps`, as do its copies. */
class Watched extends CGameElement {
  /**
   * Leaves out `DisableProxyFunctionFromCppToJS`, unlike the base class, so the engine goes on
   * calling the steps of the copies on the reels.
   */
  override GetCopy(): Watched {
    return new Watched(this.GetProxyCopy());
  }

  /**
   * Each override that changes the engine's symbol calls the base first, so the step has been
   * carried out when it is noted.
   */
  override ResetVisibility() {
    super.ResetVisibility();
    steps.push("is reset");
  }

  override StartSpin(rollID: number) {
    steps.push(`spins on ${rollID}`);
  }

  override StopingStart() {
    super.StopingStart();
    steps.push("stops");
  }

  override GetStopSound(id: number): StopSound {
    steps.push(`sound ${id}`);
    return super.GetStopSound(id);
  }

  override SetStoppedState() {
    super.SetStoppedState();
    steps.push(`stands at ${this.GetNumberOfRoll()} ${this.GetPosInRoll()}`);
  }

  override SetActiveState() {
    super.SetActiveState();
    steps.push("wins");
  }

  override SetNormalState() {
    super.SetNormalState();
    steps.push("rests");
  }
}

class Game extends CGame {
  /**
   * The engine creates the templates through the game, so this is where a kind gets its own class.
   */
  override CreateElement(xmlElement: Handle, elementParams: ElementParams): CGameElement {
    const isWatched = elementParams.attrs.type === "watched";
    return isWatched ? new Watched(xmlElement, elementParams) : super.CreateElement(xmlElement, elementParams);
  }
}
CGame.RegisterGameEngine(1, Game);

const machines = host.get(SlotMachines);
host.art({ "normal.xae": { parts: [sprite("a")] }, "stop.xae": { duration: 1 }, "active.xae": { duration: 1 } });

const layers = {
  [engine.NORMAL_LAYER]: "normal.xae",
  [engine.NORMAL_FS_LAYER]: "normal.xae",
  [engine.NORMAL_STOPING_LAYER]: "stop.xae",
  [engine.ACTIVE_LAYER]: "active.xae",
  frames: "cherry",
};

afterEach(() => machines.close());

it("a symbol hears of its steps through a spin, in order", () => {
  machines.open({ reels: 1, rows: 1, symbols: [{ name: "plain" }, { type: "watched", layers }] });
  host.advance(0.1);
  const game = CGame.Get()!;
  steps.length = 0;
  // Queues the outcome of the next spin: index 1, the watched symbol, lands in the only cell and
  // wins, so the active step follows.
  host.get(SlotServer).results.push({ wheels: [[1]], win: 5, lines: [{ line: 1, count: 1, win: 5 }] });
  game.SpinStart();
  host.advance(3);
  // The sound is asked for between the start of the stop and its end.
  expect(steps.slice(0, 4)).toEqual(["stops", "sound 0", "stands at 0 0", "wins"]);

  const symbol = game.GetRollsManager()!.GetRoll(0).GetElement(0)!;
  // The names of the layers that are active now; exactly one is expected in each state.
  const shown = () =>
    Object.entries(symbol.GetParseLayers()).flatMap(([name, layer]) => (layer?.GetActive() ? [name] : []));
  // The symbol on the reel is a copy of the template, yet has the template's class.
  expect([symbol instanceof Watched, symbol !== game.GetElement(1), shown()]).toEqual([true, true, ["active"]]);

  steps.length = 0;
  // The win has to be cleared first: "rests" comes from this call, the reset and the spin from the
  // next.
  game.GetRollsManager()!.ClearActiveElements();
  game.GetRollsManager()!.StartSpin();
  expect(steps).toEqual(["rests", "is reset", "spins on 0"]);
  expect(shown()).toEqual(["normal"]);
});

// The numbers are the sound id and the map id for an engine sound 7. With `noSound` the id becomes
// -1, while the map id 2 is passed on as it is.
it.each<[string, StopSound | null, number[]]>([
  ["the engine's own", null, [7, -1]],
  ["another one", { noSound: false, idd: 3, mapID: 5 }, [3, 5]],
  ["none", { noSound: true, idd: 7, mapID: 2 }, [-1, 2]],
])("a symbol stops with %s of the sounds", (_, answer, expected) => {
  const symbol = new CGameElement({ attrs: {} });
  // Without an answer the symbol keeps its own method, which returns the id it was given.
  if (answer) symbol.GetStopSound = () => answer;
  expect(symbol._GetStopSoundIntertal(7)).toEqual(expected);
});

it("a symbol plays the stop sound that it has chosen", () => {
  machines.open({ reels: 1, rows: 1, symbols: [{ type: "watched" }] });
  host.advance(0.1);
  const game = CGame.Get()!;
  // Set on the template before the spin, and expected from the symbol that stands on the reel.
  game.GetElement(0)!.AddStopSound(0, "knock.mp3");
  game.SpinStart();
  let files: string[] = [];
  // Looks after each frame, for at most 120, and reads the cell anew, since the symbol in it can
  // change during the spin.
  for (let frame = 0; frame < 120 && !files.length; frame++) {
    host.frame();
    const symbol = game.GetRollsManager()!.GetRoll(0).GetElement(0)!;
    files = host.behind(symbol).children.flatMap((child) => (child instanceof EngineSound ? [child.file] : []));
  }
  expect(files).toEqual(["knock.mp3"]);
});

describe("copies", () => {
  const params = { attrs: { type: "x" } };

  it.each([CGameElement, CConsistingElement])(
    "of %o know no description and leave their steps to the engine",
    (Class) => {
      const template = new Class({ attrs: { id: 4 } }, params);
      const copy = template.GetCopy();
      expect([copy.constructor, copy.m_elementParams, copy.GetID()]).toEqual([Class, null, 4]);
      expect(copy.engineHandle).not.toBe(template.engineHandle);
      // Fails the test if the engine calls the step on the client object; the next line makes the
      // engine run that step.
      copy.SetRoll = () => expect.unreachable();
      host.behind<EngineSymbol>(copy).call("SetRoll", 1);
    },
  );

  it("of a blank are the blank itself", () => {
    const blank = new CBlankElement({ attrs: {} }, params);
    expect([blank.GetCopy(), blank.GetProxyCopy().Get()]).toEqual([blank, blank.engineHandle]);

    machines.open({ reels: 2, rows: 2, symbols: [{ type: "blank" }] });
    host.advance(0.1);
    const game = CGame.Get()!;
    game.SpinStart();
    host.advance(3);
    // Row 1 of both reels, after a full spin: the two cells hold the very template.
    const [first, second] = [0, 1].map((index) => game.GetRollsManager()!.GetRoll(index).GetElement(1));
    expect([first, second]).toEqual([game.GetElement(0), game.GetElement(0)]);
    // The spin has moved symbols off the reels, and the shared object must outlive that.
    expect(first?.IsDelete()).toBe(false);
  });
});

it("looks are found by name, and free spins have their own", () => {
  const symbol = new CGameElement({ attrs: { layers } });
  expect(Object.keys(symbol.GetParseLayers())).toEqual(Object.keys(layers));
  expect(new CGameElement({ attrs: {} }).GetParseLayers()).toEqual({});
  // The layer "frames" exists but is a frame animation, so asking for it as a composition gives
  // null too.
  expect([symbol.GetParseLayer("none"), symbol.GetParseLayerAE("none"), symbol.GetParseLayerAE("frames")]).toEqual(
    Array(3).fill(null),
  );

  // The symbol belongs to no machine; the open game is needed because its free-spin state decides
  // which look is current.
  machines.open();
  host.advance(0.1);
  const current = () => symbol.GetCurrentParseLayer(engine.NORMAL_LAYER, engine.NORMAL_FS_LAYER)?.GetName();
  expect(current()).toBe(engine.NORMAL_LAYER);
  machines.game!.spin.isFreeSpin = true;
  expect(current()).toBe(engine.NORMAL_FS_LAYER);
  // Free spins are still on, but there is no layer "none", so the base layer is returned.
  expect(symbol.GetCurrentParseLayer("frames", "none")?.GetName()).toBe("frames");
});

it("a wrapper of an existing symbol takes its place", () => {
  const symbol = new CGameElement({ attrs: {} });
  const wrapper = new CGameElement(new CProxy(symbol.engineHandle));
  // The constructor registers each new wrapper with the engine's symbol, so the last one made is
  // the one that counts.
  expect(host.behind(symbol).client.active).toBe(wrapper);
});
