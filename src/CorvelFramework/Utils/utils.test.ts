import { describe, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { LO } from "#CorvelFramework/Utils/LO";
import { Md5Hash } from "#CorvelFramework/Utils/Md5Hash";
import { angle, bound, MMath, RoundFloat } from "#CorvelFramework/Utils/MMath";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { shuffle } from "#CorvelFramework/Utils/shuffle";
import { stableSort } from "#CorvelFramework/Utils/stableSort";
import { time } from "#CorvelFramework/Utils/time";
import { engine } from "#engine";
import { host } from "#headless/testing";
import { RandomSource } from "#headless/utilities/RandomSource";

it("SAFE_DELETE_NODE may meet a node that went away with its parent", () => {
  const parent = new CNode();
  const child = new CNode();
  const other = new CNode();
  parent.AddChild(child);
  parent.Delete();
  for (const node of [child, other, null, undefined]) SAFE_DELETE_NODE(node);
  expect(other.proxy).toBeNull();
  let deleted = 0;
  SAFE_DELETE_NODE({ Delete: () => deleted++ });
  expect(deleted).toBe(1);
});

it("ACTION_WAIT_AND_RUN_EVENT starts when a node gets it", () => {
  const node = new CNode();
  let calls = 0;
  const action = ACTION_WAIT_AND_RUN_EVENT(0.5, node, () => calls++);
  host.advance(1);
  expect(calls).toBe(0);
  node.AddAction(action);
  host.advance(0.4);
  expect(calls).toBe(0);
  host.advance(0.2);
  expect(calls).toBe(1);
});

it("calculates with vectors, limits and decimals", () => {
  expect(MMath.vec2length([0, 0], [3, 4])).toBe(5);
  expect(MMath.GetMid([10, 10], [20, 14], 0.5)).toEqual([8, 15]);
  expect([MMath.clamp(5, 0, 3), MMath.clamp(1, 5, 2), bound(0, 1.5, 1), bound(0, -2, 1), bound(5, 1, 2)]).toEqual([
    3, 5, 1, 0, 5,
  ]);
  expect([RoundFloat(2.345, 1), RoundFloat(-2.5, 0), RoundFloat("1.50", 2), RoundFloat(1.005, 2)]).toEqual([
    2.3, -3, 1.5, 1,
  ]);
  const directions = [angle([1, 0]), angle([0, 1]), angle([-1, 0]), angle([0, -1])];
  expect(directions).toEqual([0, Math.PI / 2, Math.PI, (3 * Math.PI) / 2]);
  expect([angle([0, 0]), RoundFloat("x", 1)]).toEqual([Number.NaN, Number.NaN]);
});

it.each([
  [`Unexpected token 'e', "eyJhbGciOi" is not valid JSON`, "Unexpected token 'e'"],
  [`JSON Parse error: Unexpected identifier "eyJhbGciOi"`, "JSON Parse error: Unexpected identifier "],
  ["unexpected token: 'eyJhbGciOi'", "unexpected token: "],
  ["Expected ',' or '}' after property value in JSON", "Expected ',' or '}' after property value in JSON"],
])("logs no text that can't be read, whatever the engine's words: %s", (message, logged) => {
  expect(failureText(new SyntaxError(message))).toBe(`SyntaxError: ${logged}`);
});

it("sorts and shuffles the list that it gets", () => {
  const list = ["b1", "a", "b2"];
  expect(stableSort(list, (l, r) => l.charCodeAt(0) - r.charCodeAt(0))).toBe(list);
  expect(list).toEqual(["a", "b1", "b2"]);
  expect(stableSort([10, 9, 1])).toEqual([1, 9, 10]);
  const cards = Array.from({ length: 20 }, (_, i) => i);
  expect(stableSort([...shuffle(cards)])).toEqual(Array.from({ length: 20 }, (_, i) => i));
});

describe("LO", () => {
  it("writes each object once, with its members", () => {
    const record: Record<string, unknown> = { a: 1, proxy: 5, b: { c: "x", none: null }, list: [1, { d: 2, e: [3] }] };
    record.self = record;
    host.log.length = 0;
    const text = LO(record);
    expect(text).toBe('\n{\n  a:1\n  b:{\n    c:"x"\n  }\n  list:[, 1{d:2\n    e:[, 3]\n}  ]\n}\n');
    expect(host.log).toEqual([text]);
  });

  it("stops at its depth, and lists the entries of a map without a log line", () => {
    host.log.length = 0;
    expect(engine.ut.lo1?.({ a: { b: { c: {} } } })).toBe("\n{\n  a:{\n    b:{\n      [object]\n    }\n  }\n}\n");
    expect(LO(new Map([["k", { v: 1 }]]))).toBe('k:{"v":1}\n');
    expect(host.log).toHaveLength(1);
  });
});

it("gives digests, the time of the clock and scripted chance", () => {
  expect(Md5Hash("abc")).toBe("900150983cd24fb0d6963f7d28e17f72");
  const now = time(0);
  host.advance(3);
  expect(time(0)).toBe(now + 3);
  host.get(RandomSource).script(3, 0.25);
  expect([engine.GetRandom(0, 9), engine.GetRandomF(0, 1)]).toEqual([3, 0.25]);
  const draws = Array.from({ length: 100 }, () => engine.GetRandom(1, 3));
  expect(new Set(draws)).toEqual(new Set([1, 2, 3]));
  expect(engine.GetRandom(0, -1)).toBe(-1);
  expect([engine.StringWithDotsFromInt(-1234567), engine.StringWithDotsFromInt(999)]).toEqual(["-1,234,567", "999"]);
});
