/*
 * Drives the countdown with simulated time and compares the rounded seconds and end marks that its
 * events leave in `heard`. The one-second ticks run from construction, not from `Start`, which
 * decides when each value is heard.
 */
import { beforeEach, expect, it } from "vitest";
import { CCommon } from "#Common/CGameCommon";
import { CNode } from "#CorvelFramework/CNode";
import { CTimeLeftComponent } from "#Features/Common/CTimeLeftComponent";
import { host } from "#headless/testing";

let countdown: CTimeLeftComponent;
let heard: unknown[];

beforeEach(() => {
  countdown = new CTimeLeftComponent();
  heard = [];
  const node = new CNode();
  countdown.timeLeftHasUpdateEvent.AddEventListener(node, (left) => heard.push(Math.round(left)));
  countdown.timeLeftHasEndedEvent.AddEventListener(node, (...args) => heard.push("end", ...args));
});

it("tells every second what is left, and once that the time has ended", () => {
  countdown.SetTime(CCommon.Get().GetServerTime() + 3);
  host.advance(1.5);
  expect(heard).toEqual([]);
  countdown.Start();
  // Ticks fall 2, 3 and 4 seconds after construction: the first gives 1, the second 0 and the end,
  // and the third is silent because the countdown has stopped itself.
  host.advance(3);
  expect(heard).toEqual([1, 0, "end"]);
  countdown.SetTime(CCommon.Get().GetServerTime() - 5);
  expect(countdown.IsTimeEnded()).toBe(true);
  countdown.Start();
  host.advance(3);
  expect(heard.slice(3)).toEqual([-6, "end"]);
});

it("waits for its time when it starts without one", () => {
  countdown.Start();
  host.advance(2.1);
  // Without a time the duration is NaN, and NaN <= 0 is false.
  expect([heard, countdown.IsTimeEnded()]).toEqual([[], false]);
  countdown.SetTime(CCommon.Get().GetServerTime() + 2);
  host.advance(1);
  expect(heard).toEqual([1]);
  countdown.Delete();
});

it("says nothing while it pauses, and nothing more when it is gone", () => {
  countdown.SetTime(CCommon.Get().GetServerTime() + 10);
  countdown.Start();
  host.advance(1.1);
  countdown.Pause();
  host.advance(3);
  countdown.Resume();
  host.advance(1);
  // The ticks at 2, 3 and 4 seconds go unheard, but the end doesn't move: the tick at 5 gives 10 -
  // 5 = 5.
  expect(heard).toEqual([9, 5]);
  countdown.Delete();
  host.advance(9);
  expect(heard).toHaveLength(2);
});
