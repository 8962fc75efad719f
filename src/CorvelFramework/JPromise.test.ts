import { beforeEach, describe, expect, it } from "vitest";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ask } from "#CorvelFramework/Utils/ask";
import { CPromiseAction } from "#Features/Common/LogicActions";
import { host } from "#headless/testing";

let node: CNode;
beforeEach(() => {
  node = new CNode();
});

function pending<T = unknown>(owner: CNode | null = node) {
  let resolve!: (value?: T) => void;
  let reject!: (reason?: unknown) => void;
  const promise = new JPromise<T>(owner, (res, rej) => {
    resolve = res;
    reject = rej;
  });
  return { promise, resolve, reject };
}

describe("settling", () => {
  it("runs the whole chain depth first inside the call, finally callbacks by node", () => {
    const { promise, resolve } = pending<number>();
    const other = new CNode();
    const calls: unknown[] = [];
    promise.then(node, (value) => calls.push(value)).then(node, (count) => calls.push(`chained ${count}`));
    promise.then(node, () => calls.push("second"));
    promise.finally(node, () => calls.push("n1"));
    promise.finally(other, () => calls.push("o"));
    promise.finally(node, () => calls.push("n2"));
    resolve(5);
    resolve(6);
    expect(calls).toEqual([5, "chained 1", "second", "n1", "n2", "o"]);
    expect(node.promises).toBeNull();
  });

  it("never recovers from a rejection", () => {
    const seen: unknown[] = [];
    JPromise.reject(node, "r")
      .catch(node, (reason) => {
        seen.push(reason);
        return "c1";
      })
      .then(node, () => seen.push("never"))
      .catch(node, (reason) => seen.push(reason));
    expect(seen).toEqual(["r", "c1"]);
  });

  it("turns failures into rejections, and takes a promise as a plain value", () => {
    const failure = new Error("f");
    const inner = pending().promise;
    expect(JPromise.resolve(node, 1).then(node, () => { throw failure; })).toMatchObject({ state: "rejected", value: failure }); // biome-ignore format: one line
    expect(new JPromise(node, (resolve) => resolve(inner))).toMatchObject({ state: "fulfilled", value: inner });
    expect(new JPromise({} as CNode, () => {})).toMatchObject({ state: "rejected", value: expect.any(TypeError) });
    expect(() => new JPromise(node, undefined as never)).toThrow("JPromise Error: Executor must be a function");
  });
});

it("logs what callbacks throw, each error once, and settles however that goes", () => {
  const failures = [Object.freeze(new Error("a")), "b", null, Object.create(null)];
  for (const failure of failures) {
    const fail = () => {
      throw failure;
    };
    const promise = new JPromise(node, fail).catch(node, fail).finally(node, fail);
    expect(promise).toMatchObject({ state: "rejected", value: failure });
  }
  const lines = ["Error: a", "b", "b", "b", "null", "null", "null"];
  expect(host.errorLog).toEqual(lines.map((line) => `A callback of a promise failed: ${line}`));
});

describe("when a reaction deletes the owner", () => {
  const popup = () => {
    const owner = new CNode();
    const closed = pending(owner);
    closed.promise.then(node, () => owner.Delete());
    closed.promise.catch(node, () => owner.Delete());
    return closed;
  };

  it.each(["resolve", "reject"] as const)("still runs the finally callbacks: %s", (settle) => {
    const closed = popup();
    const calls: string[] = [];
    closed.promise.finally(node, () => calls.push("finally"));
    closed[settle]();
    expect(calls).toEqual(["finally"]);
  });

  it("still answers the next reaction when that asks for the promise", () => {
    const { promise, resolve } = popup();
    const calls: string[] = [];
    promise.then(node, () => ask(node, () => promise).then(node, () => calls.push("answer")));
    resolve();
    expect(calls).toEqual(["answer"]);
  });

  it("still ends the action that waits for the promise", () => {
    const { promise, resolve } = popup();
    const calls: string[] = [];
    const next = new CActionRunEvent(node, () => calls.push("next"));
    node.AddAction(new CActionSequence([new CPromiseAction(node, () => promise), next]));
    host.advance(1);
    resolve();
    host.advance(1);
    expect(calls).toEqual(["next"]);
  });

  it("has nothing to complain about when that has ended the action", () => {
    const { promise, resolve } = popup();
    promise.parent!.AddAction(new CPromiseAction(promise.parent, () => promise));
    host.advance(1);
    resolve();
    expect(host.log).toEqual([]);
  });
});

it("drops what waits on a deleted owner's promise, not what its callbacks feed", () => {
  const [a, b, c] = [new CNode(), new CNode(), new CNode()];
  const calls: string[] = [];
  const first = pending(a);
  first.promise.then(b, () => calls.push("f")).then(b, () => calls.push("g"));
  b.Delete();
  first.resolve();
  expect(calls).toEqual(["f"]);

  const second = pending(a);
  second.promise.then(c, () => calls.push("never"));
  a.Delete();
  second.promise.then(c, () => calls.push("h"));
  second.resolve();
  expect(calls).toEqual(["f", "h"]);
});

it("refuses nodes that are gone", () => {
  const gone = new CNode();
  gone.Delete();
  host.errorLog.length = 0;
  const reasons: unknown[] = [];
  JPromise.resolve(node, 1)
    .then(gone, () => {})
    .catch(node, (reason) => reasons.push(reason));
  JPromise.resolve(node, 1).finally(gone, () => reasons.push("never"));
  expect(reasons).toEqual(["JPromise Error: Empty node"]);
  expect(host.errorLog).toEqual(["JPromise Error: Empty node", "JPromise Error: Invalid node in method 'finally'"]);
});

describe("combinations", () => {
  it("run producers in turn or together", () => {
    const started: string[] = [];
    const a = pending();
    const b = pending();
    const producers = [
      () => {
        started.push("a");
        return a.promise;
      },
      () => {
        started.push("b");
        return b.promise;
      },
    ];
    const inTurn = JPromise.all(node, producers);
    expect(started).toEqual(["a"]);
    const together = JPromise.allAsync(node, producers);
    b.resolve("B");
    a.resolve("A");
    expect(inTurn.value).toEqual(["A", "B"]);
    expect(together.value).toEqual(["B", "A"]);
  });

  it.each([
    ["all, nothing to do", () => JPromise.all(node, []), "fulfilled", []],
    ["all, no callback", () => JPromise.all(node, [1 as never]), "rejected", "JPromise Error: Function expected"],
    ["all, no node", () => JPromise.all(null as never, [() => JPromise.resolve(node)]), "rejected", "JPromise Error: Invalid parent node"], // biome-ignore format: a row of the table
    ["all, empty reason", () => JPromise.all(node, [() => JPromise.reject(node, null)]), "rejected", "JPromise Error: rejected"], // biome-ignore format: a row of the table
    ["allAsync, nothing to do", () => JPromise.allAsync(node, []), "rejected", "JPromise Error: Empty callbacks list"],
    ["allAsync, no callback", () => JPromise.allAsync(node, [1 as never]), "rejected", "JPromise Error: Function expected"], // biome-ignore format: a row of the table
  ])("%s", (_name, make, state, value) => {
    expect(make()).toMatchObject({ state, value });
  });
});
