import { expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { Holds } from "#CorvelFramework/Utils/Holds";

it("changes with the first who takes hold and the last who lets go, also when he just goes", () => {
  const changes: boolean[] = [];
  const holds = new Holds((isHeld) => changes.push(isHeld));
  const owner = new CNode();
  const release = holds.take();
  const releaseOwned = holds.take(owner);
  release();
  release();
  expect([holds.count, changes]).toEqual([1, [true]]);
  owner.Delete();
  releaseOwned();
  expect([holds.count, changes]).toEqual([0, [true, false]]);
});
