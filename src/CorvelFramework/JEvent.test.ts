import { expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";

it("calls with the parameter, or with none", () => {
  const node = new CNode();
  const event = new JEvent(node);
  const calls: unknown[][] = [];
  event.AddEventListener(node, (...args: unknown[]) => calls.push(args));
  for (const param of [false, 0, "", null, undefined]) event.RunEvent(param);
  expect(calls).toEqual([[false], [0], [""], [], []]);
});

it("runs over a copy of its list", () => {
  const node = new CNode();
  const event = new JEvent(node);
  const calls: string[] = [];
  event.AddEventListener(node, () => {
    calls.push("first");
    event.RemoveAllListeners();
    event.AddEventListener(node, () => calls.push("added"));
  });
  event.AddEventListener(node, () => calls.push("removed meanwhile"));
  event.RunEvent();
  event.RunEvent();
  expect(calls).toEqual(["first", "removed meanwhile", "added"]);
});

it("a one-shot entry takes the first one like it away, and stays itself until its next call", () => {
  const node = new CNode();
  const event = new JEvent(node);
  let calls = 0;
  const count = () => {
    calls++;
  };
  event.AddEventListener(node, count);
  event.AddDisposableEventListener(node, count);
  const after = [1, 2, 3].map(() => {
    event.RunEvent();
    return calls;
  });
  expect(after).toEqual([2, 3, 3]);
});

it("forgets a listener whose node is deleted, on every node that carries the event", () => {
  const [carrier, listener] = [new CNode(), new CNode()];
  const calls: unknown[] = [];
  carrier.AddHandlerForJEvent(1, listener, () => calls.push("listener"));
  listener.RemoveHandler(carrier);
  carrier.AddHandlerForJEvent(1, carrier, (data) => calls.push(data));
  listener.Delete();
  carrier.RunJEventWithID(1, "data", true);
  carrier.RunJEventWithID(1, "nobody is left");
  expect(calls).toEqual(["data"]);
  expect(() => carrier.AddHandlerForJEvent(1, listener, () => {})).toThrow();
});
