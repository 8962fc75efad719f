import { expect, test } from "vitest";
import { checkImports } from "./loadOrder";

/** A module B that leads back to A by way of C. */
const ring = {
  "Common/B":
    'import { C } from "#Common/C"; export class B { static Get() { return new C(); } }; export const table = {};',
  "Common/C": 'import { A } from "#Common/A"; export class C { make() { return new A(); } }',
};
const checkA = (source: string) =>
  checkImports({ ...ring, "Common/A": `import { B, table } from "#Common/B"; ${source}; export class A {}` });

test.each([
  "export class X extends B {}",
  "export const values = { ...table }",
  "class X { static one = B.Get() }",
  "class X { static { this.make(); } static make() { new B(); } }",
  "class X { constructor() { this.init(); } init() { B.Get(); } } class Y extends X {} export const y = new Y()",
  "class X { next = new X(); constructor() { this.init(); } } class Y extends X { constructor() { super(); } init() { B.Get(); } } new Y()",
  "class X { b = new B() } export const one = (() => new X())()",
  "make(); function make() { return later(); } const later = () => B.Get()",
  "export const list = [1, 2].map((n) => ({ n, table }))",
  "export enum E { One = table.one }",
  "export { B }",
])("a module cannot need while it loads what leads back to it: %s", (source) => {
  expect(checkA(source)).toEqual([
    expect.stringMatching(
      /^Common\/A uses (B|table) of Common\/B while it loads, and that leads back: Common\/B > Common\/C > Common\/A$/,
    ),
  ]);
});

test.each([
  "export class X { b = new B(); static make = () => new B(); get() { return table; } }",
  "export class X { B?: B; static b?: B; run(): B { return this.B!; } } export const x = new X()",
  "export const make = (b: B) => b instanceof B; export const names = { B: 1, table: 2 }.B",
  "export interface X extends B {} export type Y = typeof table; export const z = {} as B",
])("needs that arise later may go in any direction: %s", (source) => {
  expect(checkA(source)).toEqual([]);
});

test("types lead nowhere", () => {
  const modules = { ...ring, "Common/C": 'import type { A } from "#Common/A"; export type C = A' };
  expect(
    checkImports({ ...modules, "Common/A": 'import { B } from "#Common/B"; export class A extends B {}' }),
  ).toEqual([]);
});

test("a code file cannot need a later one while it loads", () => {
  const sources = {
    "CorvelFramework/CNode": 'import { table } from "#Common/Table"; export const copy = { ...table };',
    "Common/Table": "export const table = {};",
  };
  expect(checkImports(sources)).toEqual([
    'CorvelFramework/CNode uses table of Common/Table while it loads, but the code file "client" comes later',
  ]);
});

test.each([
  ['import { B } from "./B"', "own path"],
  ['import { x } from "#Common/Missing"', "own path"],
  ['import { x } from "node:fs"', "own path"],
  ['import { x } from "#Common/index"', "index file"],
  ['import { JsEntryPoint } from "#JsEntryPoint"', "nothing may import it"],
  ['import { CNode } from "#PublicInterface"', "nothing may import it"],
  ['import * as all from "#Common/B"', "import by name"],
  ['export * from "#Common/B"', "export by name"],
  ["export let current = 1", "can change"],
])("refuses %s", (line, fault) => {
  const others = { "Common/B": "", "Common/index": "", JsEntryPoint: "", PublicInterface: "" };
  expect(checkImports({ ...others, "Common/A": line })).toEqual([expect.stringContaining(fault)]);
});
