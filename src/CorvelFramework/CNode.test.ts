import { describe, expect, it, vi } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { JPromise } from "#CorvelFramework/JPromise";
import { engine } from "#engine";
import type { EngineNode } from "#headless/scene/EngineNode";
import { host } from "#headless/testing";

describe("wrappers of one node", () => {
  it("are told of the deletion, however the node goes", () => {
    const parent = new CNode();
    const child = new CNode();
    parent.AddChild(child);
    const again = parent.GetChildren()[0]!;
    expect(again).not.toBe(child);
    expect(again.IsEqual(child)).toBe(true);

    parent.Delete();
    expect([parent.proxy, child.proxy, again.proxy]).toEqual([null, null, null]);
    expect(() => child.GetName()).toThrow("CNode.GetName: the CNode is gone");
    expect(() => new CSprite().AddChild(child)).toThrow("CSprite.AddChild: the CNode is gone");
  });

  it("may be of any class that holds a proxy", () => {
    const own = { proxy: new CProxy(engine.JsNode()) } as CNode;
    const parent = new CNode().AddChild(own);
    expect(parent.GetChildren()[0]!.IsEqual(own)).toBe(true);
  });

  it("only the active one is called by name", () => {
    const node = new CNode(new OwnProxy(engine.JsNode()));
    const passive = new CNode(node.proxy);
    const updates = [vi.spyOn(node, "Update"), vi.spyOn(passive, "Update")];
    node.EnableUpdateFromJs();
    host.frame(0.5);
    node.DisableUpdateFromJs();
    host.frame();
    expect(updates.map((update) => update.mock.calls)).toEqual([[[0.5]], []]);
  });
});

describe("deletion", () => {
  it("runs the handlers in order while the children are attached, and spares what they move away", () => {
    const [parent, saved, lost, elsewhere, gone] = [1, 2, 3, 4, 5].map(() => new CNode());
    parent!.AddChild(saved).AddChild(lost);
    const calls: string[] = [];
    parent!.SetOnDeleteHandler(lost!, () => calls.push("a child hears it"));
    parent!.SetOnDeleteHandler(gone!, () => calls.push("never"));
    parent!.SetOnDeleteHandler(elsewhere!, () => {
      calls.push("moves a child");
      elsewhere!.AddChild(saved);
    });
    gone!.Delete();
    parent!.Delete();
    expect(calls).toEqual(["a child hears it", "moves a child"]);
    expect([saved!.proxy === null, lost!.proxy]).toEqual([false, null]);
  });

  it("is told in the order in which it was asked for, through whichever wrapper", () => {
    const node = new CNode();
    const calls: number[] = [];
    const hear = (wrapper: CNode, call: number) => wrapper.SetOnDeleteHandler(node, () => calls.push(call));
    const again = new CNode(node.proxy);
    hear(node, 1);
    hear(again, 2);
    hear(node, 3);
    node.Delete();
    expect(calls).toEqual([1, 2, 3]);
  });

  it("is told to who asked the wrapper before its caller goes on, when the engine deletes later", () => {
    const posted: (() => void)[] = [];
    host.replace("JsNodeDelete", (node) => posted.push(() => (node as unknown as EngineNode).delete()));
    const [node, gone, calls] = [new CNode(), new CNode(), [] as string[]];
    node.SetOnDeleteHandler(gone, () => calls.push("never"));
    for (const name of ["first", "second"]) node.SetOnDeleteHandler(node, () => calls.push(name));
    gone.Delete();
    node.Delete();
    expect(calls).toEqual(["first", "second"]);
    for (const step of posted) step();
    expect(calls).toHaveLength(2);
  });

  it("is told while the wrapper knows its node, also when the engine tells the wrapper first", () => {
    const [node, names] = [new CNode().SetName("popup"), [] as string[]];
    node.SetOnDeleteHandler(node, () => {
      throw "failed";
    });
    new JPromise<string>(node, (resolve) => node.SetOnDeleteHandler(node, () => resolve(node.GetName()))).then(
      new CNode(),
      (name) => names.push(name),
    );
    node.OnDeleteNodeInternal();
    expect([names, node.proxy]).toEqual([["popup"], null]);
  });

  it("may delete an ancestor from a handler", () => {
    const [top, middle, low] = [new CNode(), new CNode(), new CNode()];
    top.AddChild(middle.AddChild(low));
    const ends: string[] = [];
    for (const [name, node] of Object.entries({ top, middle, low })) {
      node.SetOnDeleteHandler(node, () => ends.push(name));
    }
    middle.SetOnDeleteHandler(top, () => top.Delete());
    middle.Delete();
    expect(ends).toEqual(["middle", "top", "low"]);
    expect(low.proxy).toBeNull();
  });
});

describe("engine events", () => {
  it("reach handlers by kind, as long as their listeners live", () => {
    const [source, listener, other] = [new CNode(), new CNode(), new CNode()];
    const calls: unknown[] = [];
    source.AddHandlerForEvent(7, listener, () => calls.push("plain"));
    source.AddDisposableHandlerForEvent(7, listener, () => calls.push("once"));
    source.AddHandlerForEventWithJsonParam(7, other, (value) => calls.push(value));
    source.RunEventWithParam(7, { a: [1] });
    source.RunEventWithParam(7, null);
    other.Delete();
    source.RunEventWithID(7);
    source.RemoveHandler(listener);
    source.RunEventWithID(7);
    expect(calls).toEqual(["plain", "once", { a: [1] }, "plain", null, "plain"]);
  });

  it("refuse values that can't travel", () => {
    const source = new CNode();
    const raised = host.record("JsNodeRunEventWithParam");
    expect(() => source.RunEventWithParam(7, undefined as never)).toThrow(
      "RunEventWithParam unsupported param type: undefined",
    );
    source.RunEventWithParam(7, false);
    expect(raised.map(([, , value]) => value)).toEqual([false]);
  });
});

it("copies a subtree without its handlers and client objects", () => {
  const original = new CSprite();
  original.AddChild(new CSprite().SetName("inner").SetPosition([3, 4]));
  original.SetTouchBeginHandler(() => {
    throw new Error("the copy must not know this handler");
  });
  original.SetOnDeleteHandler(original, () => {
    throw new Error("the copy must not know this handler");
  });
  const copy = original.GetCopy();
  new CSprite(original.GetSubNodeByName("inner")!.proxy).SetPosition([9, 9]);
  const inner = new CSprite(copy.GetSubNodeByName("inner")!.proxy);
  expect(inner.GetPosition()).toEqual([3, 4]);
  expect(inner.GetParent()!.IsEqual(copy)).toBe(true);
  CCasinoSceneManager.Get().AddChild(copy);
  host.tap([0, 0]);
  copy.Delete();
});

it("copies a node that is being deleted: the copy lives, and can be deleted", () => {
  const original = new CNode();
  let copy = original;
  original.SetOnDeleteHandler(original, () => {
    copy = original.GetCopy();
  });
  original.Delete();
  let isTold = false;
  copy.SetOnDeleteHandler(copy, () => {
    isTold = true;
  });
  copy.Delete();
  expect(isTold).toBe(true);
});

it("answers the automated tests only while they are on", () => {
  class Screen extends CNode {
    override FillTestApiTree() {
      const tree = super.FillTestApiTree();
      return tree && { ...tree, state: "open" };
    }
  }
  const screen = new Screen().SetName("screen");
  const part = new CNode().SetName("part");
  CCasinoSceneManager.Get().AddChild(screen.AddChild(new CNode().AddChild(part)));
  screen.SetJsObject();
  screen.EnableTestNodeFromJs();
  part.EnableTestNodeFromJs();
  const inner = { name: "part", children: [] };
  expect(host.testTree()).toEqual([{ name: "screen", children: [inner] }]);
  host.replace("TEST_NODE", true);
  expect(host.testTree()).toEqual([{ name: "screen", state: "open", children: [inner] }]);
  expect(new CNode().SetName("x").CheckTestPredicateAttributesInternal("name", "x")).toBe(true);
});

it("passes a z-order only when one was asked for", () => {
  const parent = new CNode();
  const added = host.record("JsNodeAddChild");
  parent.AddChild(new CNode()).AddChild(new CNode(), 0).AddChild(new CNode(), -5).AddChild(null);
  expect(added.map((call) => call.slice(2))).toEqual([[], [0], []]);
  expect(engine.JsNodeGetChildren(parent.engineHandle)).toHaveLength(3);
});
