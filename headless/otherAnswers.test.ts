/*
 * Checks that deleted nodes go only with the next frame, and that their client objects have let go
 * of them before the handlers run.
 */
import { expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { otherAnswers } from "./otherAnswers";
import { host } from "./testing";

it("may delete nodes later, and tell the client objects first when it does", () => {
  // The changes wrap one another in the order of the entries, and the delaying one must come last.
  for (const [name, answer] of Object.entries(otherAnswers)) if (/delet/.test(name)) answer(host);
  const node = new CNode();
  const notices: unknown[] = [];
  new CNode(new CProxy(node.engineHandle)).SetOnDeleteHandler(new CNode(), () => notices.push(node.proxy));
  host.behind(node).delete();
  expect(notices).toEqual([]);
  host.frame();
  expect(notices).toEqual([null]);
});
