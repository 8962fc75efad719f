import { afterEach, beforeEach, expect, it } from "vitest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CUltraBetAdditional } from "#GameScene/Game/ControlPanel/CUltraBetAdditional";
import { CLineButtons } from "#GameScene/Game/LinesManager/CLineButtons";
import { CLinesManager } from "#GameScene/Game/LinesManager/CLinesManager";
import { SymbolState } from "#headless/reels/EngineSymbol";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";

CGame.RegisterGameEngine(1, CGame);
const machines = host.get(SlotMachines);

beforeEach(() => {
  machines.open();
  host.advance(0.5);
});
afterEach(() => machines.close());

/** The winning symbols, as reel and cell. */
const winning = () =>
  machines.game!.reels!.symbols.flatMap(({ state, roll, cell }) =>
    state === SymbolState.active ? `${roll}${cell}` : [],
  );

it("shows the lines that have won in turn, with their symbols, until the next spin", () => {
  const wheels = Array.from({ length: 5 }, () => [1, 2, 3]);
  const lines = [
    { line: 0, count: 3, win: 10 },
    { line: 2, count: 4, win: 20 },
  ];
  host.get(SlotServer).results.push({ wheels, lines, win: 30 });
  const game = CGame.Get()!;
  game.SpinStart();
  while (!game.GetSpin().GetSpinCompleted()) host.frame();
  const manager = game.GetLinesManager();
  expect([manager.GetCurActiveLine(), winning()]).toEqual([0, ["01", "11", "21"]]);
  host.advance(1.6);
  expect([manager.GetCurActiveLine(), winning()]).toEqual([2, ["02", "12", "22", "32"]]);
  host.advance(1.6);
  expect(manager.GetCurActiveLine()).toBe(0);

  manager.ActivateAllElements();
  expect(winning()).toHaveLength(7);
  game.SpinStart();
  host.frame();
  expect([manager.GetCurActiveLine(), winning()]).toEqual([-1, []]);
});

it("lets a game show the lines in its own way", () => {
  const shown: number[] = [];
  class OwnManager extends CLinesManager {
    override ActivateLine(idLine: number) {
      shown.push(idLine);
    }
  }
  const game = CGame.Get()!;
  new OwnManager(new CProxy(engine.JsGameGetLinesManager(game.engineHandle)));
  expect(game.GetLinesManager().GetCurActiveLine()).toBe(-1);
  host.get(SlotServer).results.push({ lines: [{ line: 1, count: 3 }], win: 5 });
  game.SpinStart();
  host.advance(2);
  expect([shown, winning()]).toEqual([[1], []]);
});

it("plays as many lines as are selected", () => {
  const buttons = CGame.Get()!.GetControlPanel()!.GetLineButtonsClass()!;
  const selected = host.record("JsLineButtonsSetLineSelect");
  buttons.SetLineSelect(2);
  buttons.SetLineSelect(1, true);
  expect(selected.map(([, ...args]) => args)).toEqual([
    [2, false],
    [1, true],
  ]);
  expect([buttons.GetLineSelect(), CGame.Get()!.GetNumLines()]).toEqual([1, 1]);
});

it("makes line buttons and ultra bets from what the engine has only", () => {
  expect(() => new CLineButtons()).toThrow("CLineButtons constructor wrong arg type");
  expect(() => new CUltraBetAdditional()).toThrow("Can't create CUltraBetAdditional with incompatible arguments");
});
