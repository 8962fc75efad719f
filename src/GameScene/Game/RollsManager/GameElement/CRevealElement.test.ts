/*
 * Checks when and how a mystery symbol turns into the hidden one, on a headless machine with a
 * single cell. `open` builds the machine, `cell` reads the symbol that now stands on the reel, and
 * `secondsUntil` moves the simulated clock until a condition holds. The tests start the reveal by
 * calling the step directly or by a whole spin, then compare the measured times with those that
 * follow from the 2 seconds of `stop.xae`. All of them share one host, so each machine is closed
 * after its test.
 */
import { afterEach, describe, expect, it } from "vitest";
import type { CSprite } from "#CorvelFramework/CSprite";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import type { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import type { CRevealElement } from "#GameScene/Game/RollsManager/GameElement/CRevealElement";
import type { SymbolKind } from "#headless/slot/machine";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

const machines = host.get(SlotMachines);
CGame.RegisterGameEngine(1, CGame);
host.art({ "normal.xae": {}, "stop.xae": { duration: 2 }, "active.xae": {} });

const normal = engine.NORMAL_LAYER;
const stopping = engine.NORMAL_STOPING_LAYER;
const hidden: SymbolKind = { layers: { [normal]: "normal.xae", [engine.ACTIVE_LAYER]: "active.xae" } };
/**
 * `reveal` counts from 1, so 1 means the symbol at index 0, which is `hidden`.
 */
const mystery: SymbolKind = { reveal: 1, layers: { [normal]: "normal.xae", [stopping]: "stop.xae" } };

/** Opens a machine whose only cell shows a mystery symbol. */
function open(settings: Partial<SymbolKind> = {}): CRevealElement {
  // The wheel holds only index 1, the mystery symbol, so no other kind can land in the cell.
  machines.open({ reels: 1, rows: 1, symbols: [hidden, { ...mystery, ...settings }], wheels: [[1]] });
  host.advance(0.1);
  return cell() as CRevealElement;
}

/**
 * Looked up anew at each call, because a reveal puts another object in the cell.
 */
const cell = (): CGameElement => CGame.Get()!.GetRollsManager()!.GetRoll(0).GetElement(0)!;
const isActive = (symbol: CGameElement, name: string) => symbol.GetParseLayer(name)?.GetActive();

/** Lets time pass until `isDone`, and returns how many seconds, to a tenth. */
function secondsUntil(isDone: () => boolean): number {
  const start = host.world.now;
  // Gives up after 9 simulated seconds, so a condition that never holds fails an expectation
  // instead of hanging the test.
  while (!isDone() && host.world.now < start + 9) host.frame();
  return Math.round((host.world.now - start) * 10) / 10;
}

afterEach(() => machines.close());

describe("with animations", () => {
  // The last number is the growing time: (2 - 0) / 2 = 1 by default, (2 - 0.4) / 2 = 0.8 with the
  // delay, and 0.3 where the kind sets it.
  it.each([
    ["", {}, 0, 1],
    [" after its delay", { revealDelay: 0.4 }, 0.4, 0.8],
    [" in a time of its own", { revealShowTime: 0.3 }, 0, 0.3],
  ])("the hidden symbol grows out of it%s and takes its place at the end", (_, settings, delay, growTime) => {
    const symbol = open(settings);
    const art = symbol.GetLayerArt()!;
    const own = art.GetChildren().length;

    expect(symbol.StartTransformationBeforeFlow()).toBe(2);
    expect([isActive(symbol, normal), isActive(symbol, stopping)]).toEqual([false, true]);
    const start = host.world.now;
    // The growing look is an extra child of the layer art, so a higher count marks the moment it
    // appears.
    expect(secondsUntil(() => art.GetChildren().length > own)).toBe(delay);
    const look = host.behind(art.GetChildren().at(-1) as CSprite);
    expect(look.opacity).toBeLessThan(0.1);
    // Only the opacity is set before the actions run; the scale starts from 0 with the next frame.
    host.frame();
    expect(look.scale[0]).toBeLessThan(0.1);
    expect(secondsUntil(() => look.scale[0] === 1 && look.opacity === 1)).toBe(growTime);

    secondsUntil(() => cell() !== symbol);
    expect(host.world.now - start).toBeCloseTo(2, 1);
    // The cell now holds a symbol of kind 0 on reel 0, and the replaced one has lost its proxy.
    expect([cell().GetID(), cell().GetNumberOfRoll(), symbol.proxy]).toEqual([0, 0, null]);
  });

  it("keeps a time that its template knows", () => {
    const template = open();
    // A time other than 0 wins over the duration of the stopping animation, and `GetCopy` passes
    // it on: 0.5 here, not 2.
    template.m_revealTime = 0.5;
    const copy = template.GetCopy();
    expect(copy.StartTransformationBeforeFlow()).toBe(0.5);
    copy.Delete();
  });
});

it("without animations the one fades into the other", () => {
  host.replace("JsUserGetIsAnimations", () => false);
  const symbol = open();
  // Two fades of 0.5 seconds follow each other: the old symbol goes out, is replaced, and the new
  // one comes in.
  expect(symbol.StartTransformationBeforeFlow()).toBe(1);
  expect(secondsUntil(() => cell() !== symbol)).toBe(0.5);
  expect(cell().GetOpacity()).toBeLessThan(0.1);
  expect(secondsUntil(() => cell().GetOpacity() === 1)).toBe(0.5);
});

describe("in a spin", () => {
  const spin = () => {
    CGame.Get()!.SpinStart();
    // Ends when the symbol has come to state 2 or already shows its stopping look, as it does when
    // the reveal starts on the stop.
    secondsUntil(() => cell().GetState() === 2 || isActive(cell(), stopping) === true);
    return cell();
  };

  it("is revealed after all reels have stopped, before the win is shown", () => {
    open();
    const symbol = spin() as CRevealElement;
    // Still 0, since the reveal that sets the time hasn't begun.
    expect(symbol.GetRevealTime()).toBe(0);
    let shown = -1;
    // Stands in for the game's own method and records which symbol the cell shows when the game
    // gets that far.
    CGame.Get()!.FinishPrepareElements = () => {
      shown = cell().GetID();
    };
    expect(secondsUntil(() => shown >= 0)).toBeCloseTo(2, 0);
    expect(shown).toBe(0);
  });

  it("is revealed as soon as it stops when its kind says so", () => {
    open({ revealOnRollStop: true });
    const symbol = spin() as CRevealElement;
    expect([symbol.GetRevealTime(), isActive(symbol, stopping)]).toEqual([2, true]);
    // Returns the time of the reveal that is already running and doesn't start a second one.
    expect(symbol.StartTransformationBeforeFlow()).toBe(2);
    expect(secondsUntil(() => cell() !== symbol)).toBe(2);
    expect(cell().GetID()).toBe(0);
  });
});

it("loads the looks of the hidden symbol with its own", () => {
  const loaded = () => CGame.Get()!.GetElement(0)!.GetParseLayerAE(engine.ACTIVE_LAYER)?.GetSource() !== null;
  const symbol = open();
  expect([symbol.m_replaceElemetId, loaded()]).toEqual([0, false]);
  // A list that differs from the empty default proves that the answer comes from the hidden
  // symbol.
  CGame.Get()!.GetElement(0)!.AddActiveListToLoader = () => ["active.xae"];
  symbol.LoadActive();
  expect([symbol.AddActiveListToLoader(), loaded()]).toEqual([["active.xae"], true]);

  // Index 8 doesn't exist among two kinds, so the symbol loads only its own look and gives the
  // default list.
  const alone = open({ reveal: 9 });
  alone.LoadActive();
  expect(alone.AddActiveListToLoader()).toEqual([]);
});
