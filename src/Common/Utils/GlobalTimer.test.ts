/*
 * Runs countdowns on the shared timer and compares the calls they make, gathered in `events`, with
 * the frames that the headless host plays. `host.frame` plays one frame of a given length, while
 * `host.advance` lets a stretch of time pass. The timer is one object for the whole run, so each
 * test has to leave it stopped; the next subscription then starts it with its fraction of a second
 * at 0.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CCommon } from "#Common/CGameCommon";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import { CNode } from "#CorvelFramework/CNode";
import { host } from "#headless/testing";
import { Clock } from "#headless/utilities/Clock";

const timer = GlobalTimer.Get();
let node: CNode;
let events: unknown[];
const note = (event: unknown) => events.push(event);
const inSeconds = (seconds: number) => CCommon.Get().GetServerTime() + seconds;

beforeEach(() => {
  node = new CNode();
  events = [];
});
// Deleting the node ends its remaining subscriptions through their delete handlers. A timer that
// still runs here would carry its fraction of a second into the next test and shift the ticks
// there.
afterEach(() => {
  node.Delete();
  expect(timer.isRunning).toBe(false);
});

// Ticks come at 1, 2 and 3 seconds, where 1.2, 0.2 and -0.8 seconds remain. The end is therefore
// told at 3 seconds, not at 2.2.
it("updates a countdown once a second and ends it on the second after its time", () => {
  timer.subscribe(inSeconds(2.2), node, (left) => note(left.toFixed(1)), () => note("done")); // biome-ignore format: one line
  host.advance(2.5);
  expect(events).toEqual(["1.2", "0.2"]);
  host.advance(0.6);
  expect(events).toEqual(["1.2", "0.2", "done"]);
  expect(timer.isRunning).toBe(false);
});

it("updates a short one in every frame", () => {
  timer.shortTimeSubscribe(0.1, node, note, () => note("done"));
  host.advance(1);
  expect(events).toHaveLength(6);
  expect(events.at(-1)).toBe("done");
});

it("a long frame is one tick and leaves its fraction", () => {
  timer.subscribe(inSeconds(10), node, note);
  host.frame(2.5);
  expect([events, timer.second]).toEqual([[7.5], 0.5]);
});

it("completes on the next tick when the time has long been over, never at once", () => {
  timer.subscribe(0, node, note, () => note("long"));
  timer.subscribe(0, node, note, () => note("short"), true);
  expect(events).toEqual([]);
  host.frame();
  expect(events).toEqual(["short"]);
  host.advance(1);
  expect(events).toEqual(["short", "long"]);
});

// The completion empties the timer, which stops and is started again inside the same update. The
// new countdown is reached in that pass and loses the whole frame too: 2 - 1.5 = 0.5.
it("goes on within the same frame when a completion subscribes anew", () => {
  timer.subscribe(inSeconds(1), node, null, () => timer.subscribe(inSeconds(2), node, note));
  host.frame(1.5);
  expect(events).toEqual([0.5]);
});

it("ends a countdown that begins anew without time only in a later frame", () => {
  const again = () => {
    note("done");
    if (events.length < 3) timer.shortTimeSubscribe(0, node, null, again);
  };
  timer.shortTimeSubscribe(0, node, null, again);
  host.frame();
  expect(events).toEqual(["done"]);
  host.advance(1);
  expect(events).toHaveLength(3);
});

// The first update makes a second subscription, which is still updated in this tick. The third,
// made by the second's own callback, has to wait, so one tick gives two updates.
it("goes on after an update that subscribes anew", () => {
  const update = () => {
    timer.unsubscribe(node);
    timer.subscribe(inSeconds(5), node, update);
    if (events.push("update") > 10) throw new Error("It never ends");
  };
  timer.subscribe(inSeconds(5), node, update);
  host.advance(1.1);
  expect(events).toEqual(["update", "update"]);
});

// The first tick finds 100 - 60 - 1 = 39 seconds by the server's clock but 99 by the frames, and
// takes the 39. After the second night the date has passed.
it("follows the server's clock when the application has slept", () => {
  timer.subscribe(inSeconds(100), node, (left) => note(Math.round(left)), () => note("done")); // biome-ignore format: one line
  for (let night = 0; night < 2; night++) {
    host.get(Clock).start += 60;
    host.advance(1.1);
  }
  expect(events).toEqual([39, "done"]);
});

it("counts on for the others when a callback fails, or when a node is gone", () => {
  const failing = new CNode();
  timer.subscribe(inSeconds(5), failing, () => {
    throw new Error("broken");
  });
  const gone = new CNode();
  gone.Delete();
  // The delete handler is set before the subscription is stored, so this failure leaves no entry
  // behind.
  expect(() => timer.subscribe(inSeconds(5), gone, note)).toThrow();
  timer.subscribe(inSeconds(2.5), node, note, () => note("done"));
  host.advance(4.1);
  expect([events.length, events.at(-1), host.takeFailures().length]).toEqual([3, "done", 4]);
  failing.Delete();
});

it("drops who is removed meanwhile, who unsubscribes and who is deleted", () => {
  const [removed, deleted] = [new CNode(), new CNode()];
  const first = timer.id;
  timer.subscribe(inSeconds(5), node, () => timer.unsubscribe(removed));
  for (const other of [removed, removed, deleted]) timer.subscribe(inSeconds(5), other, note, () => note("never"));
  timer.subscribe(inSeconds(5), node);
  // Four, not five: the last call has no callbacks and returns before it takes an id.
  expect(timer.id).toBe(first + 4);
  deleted.Delete();
  host.advance(7);
  expect(events).toEqual([]);
});
