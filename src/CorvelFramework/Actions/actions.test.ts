/*
 * Runs actions against the headless world's clock and checks when their steps happen and what
 * becomes of the wrappers afterwards. Most tests take a node and a list from `journal`, start
 * actions, move time on with `host.advance` or `host.frame`, and compare the entries with their
 * times. The rest count calls or look at `proxy`, which turns null when an action ends.
 */
import { describe, expect, it } from "vitest";
import { CActionRepeate } from "#CorvelFramework/Actions/CActionRepeate";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionSimultaneously } from "#CorvelFramework/Actions/CActionSimultaneously";
import { CActionWaiting } from "#CorvelFramework/Actions/CActionWaiting";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import { CNode } from "#CorvelFramework/CNode";
import { host } from "#headless/testing";

/** Makes a list of entries. `note` and `step` add to it, with the seconds that have passed since then. */
function journal(node = new CNode()) {
  // Entries count from here, so time that passed in earlier tests doesn't show in them.
  const start = host.world.now;
  const entries: string[] = [];
  // Returns a function, so the clock is read when the callback runs and not when the test sets it
  // up.
  const note = (text: string) => () => {
    entries.push(`${(host.world.now - start).toFixed(1)} ${text}`);
  };
  return { node, entries, note, step: (text: string) => new CActionRunEvent(node, note(text)) };
}

describe("sequences", () => {
  it("run their steps in order and go with them at the end", () => {
    const { node, entries, note, step } = journal();
    // Reports the deletion of the wait, which is not the same moment as its end as a step.
    const wait = new CActionWaiting(0.5).SetOnDeleteHandler(node, note("wait deleted"));
    const sequence = new CActionSequence([step("start"), wait, step("a"), step("b")]);
    node.AddAction(sequence);
    host.advance(0.3);
    wait.AddTime(0.5);
    host.advance(1);
    // The wait is over at 0.5 + 0.5 = 1.0. Its deletion comes after `a` and `b`, because finished
    // steps stay until the sequence goes.
    expect(entries).toEqual(["0.0 start", "1.0 a", "1.0 b", "1.0 wait deleted"]);
    expect(sequence.proxy).toBeNull();
  });

  it("made with false stay on their node and run what comes later", () => {
    const { node, entries, step } = journal();
    const sequence = new CActionSequence(false);
    node.AddAction(sequence);
    host.advance(0.5);
    // Added at 0.5, so the wait of 0.2 puts `late` at 0.7.
    sequence.Add(new CActionWaiting(0.2)).Add(step("late"));
    host.advance(0.5);
    expect(entries).toEqual(["0.7 late"]);
    expect(sequence.IsEmpty()).toBe(true);
    sequence.Add(new CActionWaiting(9)).Add(step("never"));
    // Drops the wait of 9 seconds and `never`; otherwise `again` would have to queue behind them.
    sequence.Clear();
    sequence.Add(step("again"));
    host.advance(0.1);
    expect(entries[1]).toBe("1.0 again");
  });

  it("count a deleted step as done", () => {
    const { node, entries, step } = journal();
    const wait = new CActionWaiting(100);
    node.AddAction(new CActionSequence([wait, step("on")]));
    host.advance(0.1);
    // The sequence moves on at 0.1 instead of staying on the 100-second wait.
    wait.Delete();
    host.advance(0.1);
    expect(entries).toEqual(["0.1 on"]);
  });
});

it("groups end with their longest part, repeats run an instant step once per frame", () => {
  const { node, entries, step } = journal();
  const group = new CActionSimultaneously([new CActionWaiting(0.2), new CActionWaiting(0.4)]);
  node.AddAction(new CActionSequence([group, step("both")]));
  let frames = 0;
  const repeat = new CActionRepeate(new CActionRunEvent(node, () => frames++));
  node.AddAction(repeat);
  for (let i = 0; i < 30; i++) host.frame();
  repeat.Delete();
  // A further second after `Delete` shows that the count stays at 30.
  host.advance(1);
  expect(entries).toEqual(["0.4 both"]);
  expect(frames).toBe(30);
});

it("RunFunc calls by itself, in every frame or at intervals, until deleted", () => {
  const { node, entries, note } = journal();
  RunFunc(node, note("twice"), 0.5, 2);
  let calls = 0;
  const work = RunFunc(
    node,
    () => {
      calls++;
      // Deletes the action from within its own callback; the remaining time of the two seconds
      // brings no fourth call.
      if (calls === 3) work.Delete();
    },
    0,
    -1,
  );
  host.advance(2);
  expect([entries, calls]).toEqual([["0.5 twice", "1.0 twice"], 3]);
});

it("stops with its node, with its listener, and while the node is paused", () => {
  const { node, entries, step, note } = journal();
  const listener = new CNode();
  const runner = new CNode();
  runner.AddAction(new CActionSequence([new CActionWaiting(0.1), new CActionRunEvent(listener, note("never"))]));
  node.AddAction(new CActionSequence([new CActionWaiting(0.2), step("after the pause")]));
  // Time doesn't count for a paused node: 1 second of pause and then the wait of 0.2 give 1.2.
  node.SetPause(true);
  // The sequence runs on `runner`, which lives on; the deleted listener alone keeps `never` from
  // being called.
  listener.Delete();
  host.advance(1);
  node.SetPause(false);
  host.advance(0.2);
  expect(entries).toEqual(["1.2 after the pause"]);
  const action = new CActionWaiting(5);
  runner.AddAction(action);
  // Deleting a node ends its actions too, and their wrappers lose the proxy.
  runner.Delete();
  expect(action.proxy).toBeNull();
});

it("answers something neutral once it is deleted", () => {
  const action = new CActionSequence();
  action.Delete();
  // Emptied so that the four calls below account for every line.
  host.log.length = 0;
  // `IsEmpty` answers false here, so a deleted sequence can't be told from a filled one by it.
  // `SetName` returns the action for chaining.
  expect([action.IsDelete(), action.GetName(), action.IsEmpty(), action.SetName("x")]).toEqual([
    true,
    "",
    false,
    action,
  ]);
  expect(host.log).toEqual(Array(4).fill("Error! proxy not exist for CAction!"));
  expect(() => new CActionRepeate(5 as never)).toThrow("Cannot construct CActionRepeate instance from not appropriate arg type"); // biome-ignore format: one line
});
