/*
 * Checks the spin and its data on a headless machine that plays a prepared win. `won` queues the
 * result, presses spin, moves the clock on and returns the spin, on which each test then works.
 * The machines are shared by the tests and closed after each one.
 */
import { afterEach, expect, it } from "vitest";
import { CGame } from "#GameScene/CGame";
import type { CSpin } from "#GameScene/Game/CSpin";
import { SWinLine } from "#GameScene/Game/SWinLine";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";

const machines = host.get(SlotMachines);
const WHEELS = [
  [1, 2, 3],
  [1, 5, 6],
  [1, 8, 9],
  [0, 0, 0],
  [0, 0, 0],
];
CGame.RegisterGameEngine(1, CGame);

/** The spin of a machine on which the topmost cells of three reels have just won. */
function won(): CSpin {
  const machine = machines.open();
  host.advance(0.1);
  // Queued before the press, so that it is there when the spin asks. The count of 3 matches the 1
  // that leads the first three reels.
  host.get(SlotServer).results.push({ wheels: WHEELS, win: 60, lines: [{ line: 1, symbol: 1, count: 3, win: 60 }] });
  machine.panel!.pressSpin();
  host.advance(3);
  return CGame.Get()!.GetSpin();
}

afterEach(() => machines.close());

it("reads the symbols once, until they change behind it", () => {
  const data = won().GetSpinData();
  // Recording starts after `won`, so reads during the spin do not count.
  const reads = host.record("JsSpinDataGetWheels");
  const wheels = data.GetWheels();
  expect(wheels).toEqual(WHEELS);
  expect(data.GetWheels()).toBe(wheels);

  // The order is symbol, reel, cell. The array fetched earlier shows the 7, so it was changed in
  // place.
  data.SetWheels(7, 0, 2);
  expect(wheels[0]).toEqual([1, 2, 7]);
  CGame.Get()!.ParseReel([4, 4, 4], 0);
  expect(data.GetWheels()[0]).toEqual([4, 4, 4]);
  data.ResetWheels();
  data.SetWheels(0, 0, 0);
  expect(data.GetWheels()[0]).toEqual([0, 4, 4]);
  // One read at first, one after `ParseReel` and one after `ResetWheels`.
  expect(reads).toHaveLength(3);

  const own = [[1], [2]];
  expect(data.SetWheelsAndCheck(own)).toBe(false);
  data.SetWheels(own);
  expect(data.GetWheels()).toBe(own);
});

it("tells what is part of a win", () => {
  const spin = won();
  const reels = CGame.Get()!.GetRollsManager()!;
  const symbols = [0, 1].map((cell) => reels.GetRoll(2)!.GetElement(cell));
  expect(symbols.map((symbol) => spin.IsElementOnWinLine(symbol))).toEqual([true, false]);
  expect([0, 1].map((cell) => spin.IsElementOnWinLine(0, cell))).toEqual([true, false]);
  // Neither a number nor a `CGameElement`, so the answer is false although symbol 1 has won.
  expect(spin.IsElementOnWinLine("1")).toBe(false);

  const line = spin.GetSpinData().GetWinLine(0)!;
  expect([line.win, line.line_id, line.symbol, line.numElem]).toEqual([60, 1, 1, 3]);
  expect(spin.GetSpinData().GetWinLine(1)).toBeNull();
});

it("takes win lines that a feature adds", () => {
  const data = won().GetSpinData();
  // Removes the line of the win, so the added one gets index 0.
  data.ClearWinLines();
  const line = new SWinLine(5);
  line.SetPos(3, 1, 1);
  data.AddWinLine(line);
  expect([data.GetWinlinesSize(), data.GetWinlinePos(0, 3, 1), data.GetWinlinePos(0, 3, 0)]).toEqual([1, 1, 0]);
  expect(() => new SWinLine("5" as never)).toThrow("Cant create SWinLine with not appropriate argument");
});
