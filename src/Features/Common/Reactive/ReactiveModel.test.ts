/*
 * Checks the reactive model, its event emitter and the merge functions against each other. Before
 * each test of the model a new one is built, and one listener node subscribes to seven of its
 * paths, nested ones included. What the callbacks are told gathers in `changes`, so a test writes
 * to the model and then compares that list, order included. The last two tests need no model: they
 * use an emitter and the merge functions directly.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { deepMerge, deepMergeImmutable } from "#Features/Common/Reactive/deepMerge";
import { NodeEventEmitter } from "#Features/Common/Reactive/NodeEventEmitter";
import { ReactiveModel } from "#Features/Common/Reactive/ReactiveModel";
import { host } from "#headless/testing";

describe("a reactive model", () => {
  let model: ReactiveModel;
  let listener: CNode;
  let changes: unknown[][];

  beforeEach(() => {
    model = new ReactiveModel(new CNode(), {
      badge: { counter: { amount: 1 } },
      logo: { path: "a" },
      list: [{ x: 1 }],
      n: 0,
    });
    listener = new CNode();
    changes = [];
    for (const path of ["badge", "badge.counter", "badge.counter.amount", "logo", "logo.path", "list", "n"]) {
      // The value of `n` is read at the moment of the call. It shows whether a patch was already
      // stored in full when its first change was reported.
      model.onChange(listener, path, (...values) => changes.push([path, ...values, model.getField("n")]));
    }
  });

  it("tells exactly the path that was written, when its value really changes", () => {
    model.set("badge.counter.amount", 1);
    model.get().badge.counter.amount = 5;
    // Reading `logo` gives a view, and the setter turns it back into its record. That is the value
    // already held, so nothing is reported.
    model.get().logo = model.get().logo;
    const logo = { path: "b" };
    model.set("logo", logo);
    // A list is handed out as it is, without a view around it, so a write inside it goes
    // unnoticed.
    model.get().list[0].x = 2;
    expect(changes).toEqual([
      ["badge.counter.amount", 5, 1, 0],
      ["logo", logo, { path: "a" }, 0],
    ]);
    expect([model.getField("logo.path"), model.getField("logo") === model.get().logo]).toEqual(["b", true]);
    expect(() => model.set("nobody.x", 1)).toThrow(TypeError);
  });

  it("stores a whole patch before it tells of it", () => {
    model.update({ badge: { counter: { amount: 2 } }, logo: { path: undefined }, n: 7, list: [], empty: {} });
    // Even the first entry carries `n` as 7, though `n` comes later in the patch. `empty` has no
    // fields, so nothing is written for it. The splice also empties the list for the next step.
    expect(changes.splice(0)).toEqual([
      ["badge.counter.amount", 2, 1, 7],
      ["logo.path", undefined, "a", 7],
      ["n", 7, 0, 7],
      ["list", [], [{ x: 1 }], 7],
    ]);
    model.updateFlat({ "badge.counter.amount": undefined, n: 8 });
    expect(changes).toEqual([["n", 8, 7, 8]]);
  });

  it("works on after a patch that fails, and after a listener that fails", () => {
    // `n` is stored before the unknown path throws, and the batch still reports it. That is the
    // first "n" in the list below.
    expect(() => model.updateFlat({ n: 1, "nobody.x": 1 })).toThrow(TypeError);
    model.onChange(listener, "n", () => {
      throw new Error("listener");
    });
    expect(() => model.updateFlat({ n: 2, list: [] })).toThrow("listener");
    model.set("logo.path", "b");
    expect(changes.map(([path]) => path)).toEqual(["n", "n", "list", "logo.path"]);
  });

  it("never reaches what all records share", () => {
    // `JSON.parse` makes "__proto__" an ordinary own field, whereas an object literal would set
    // the prototype instead.
    const patch = JSON.parse('{"__proto__":{"bad":1},"constructor":{"prototype":{"bad":1}}}');
    model.update(patch);
    model.updateFlat({ "constructor.prototype.bad": 1, "badge.__proto__.bad": 1 });
    deepMerge({}, patch);
    deepMergeImmutable({}, patch);
    expect(({} as { bad?: number }).bad).toBeUndefined();
  });

  it("forgets listeners with their nodes", () => {
    host.log.length = 0;
    listener.Delete();
    model.set("n", 1);
    expect(changes).toEqual([]);
    expect(host.log).toContain('NodeEventEmitter: Listener node deleted, unsubscribed from topic "badge.counter".');
  });
});

it("an emitter calls whoever listens when the topic comes up, and one-time callbacks once", () => {
  const emitter = new NodeEventEmitter(new CNode());
  const node = new CNode();
  const calls: string[] = [];
  const both = () => calls.push("both");
  const last = () => calls.push("last");
  emitter.on(1, node, () => emitter.off(1, last));
  emitter.on(1, node, both);
  emitter.on(1, node, both, true);
  emitter.on(1, node, last);
  emitter.on(1, null, last);
  // The loop runs over the list as it was at the start, so `last` is called although the first
  // callback has just removed it. The one-time `both` then removes both registrations of that
  // function, which leaves the second `emit` only the first callback.
  emitter.emit(1);
  emitter.emit(1);
  expect(calls).toEqual(["both", "both", "last"]);
});

it("records are merged in depth, lists and all else replaced", () => {
  const target = { a: { x: 0, y: 2 }, l: [9], n: 1 as number | null, kept: 1 };
  const source = { a: { x: 1 }, l: [1, 2], n: null, kept: undefined };
  const merged = { a: { x: 1, y: 2 }, l: [1, 2], n: null, kept: 1 };
  // The immutable merge has to come first, because `deepMerge` changes `target` afterwards.
  expect(deepMergeImmutable(target, source)).toEqual(merged);
  expect(target).toEqual({ a: { x: 0, y: 2 }, l: [9], n: 1, kept: 1 });
  expect(deepMerge(target, source)).toBe(target);
  expect(target).toEqual(merged);
  expect(deepMergeImmutable(target)).toBe(target);
  expect(deepMergeImmutable<unknown>(target, source.l)).toBe(source.l);
  expect(deepMergeImmutable<unknown>(5, source)).toBe(source);
});
