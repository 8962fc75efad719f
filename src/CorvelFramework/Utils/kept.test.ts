import { expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { rebind } from "#CorvelFramework/Utils/rebind";
import { engine } from "#engine";

it("keeps the wrapper of an engine's object from when there is one until it is deleted", () => {
  const handles = [null, engine.JsNode(), engine.JsNode()];
  const record = {};
  const get = () => keptUntilDeleted("node", CNode, () => new CNode(new CProxy(handles.shift()!)), record);
  expect(get().proxy!.Get()).toBeNull();
  const first = get();
  expect(get()).toBe(first);
  first.Delete();
  expect(get().proxy).not.toBeNull();
  expect(handles).toEqual([]);
});

it("lets an object of an earlier load answer with the newest code, and go on with what that does without", () => {
  class Base {
    drop() {
      return `${this.name()} dropped`;
    }
    name() {
      return "oldest";
    }
  }
  class Oldest extends Base {
    get isOpen() {
      return true;
    }
  }
  class Older {
    name() {
      return "older";
    }
  }
  class Newest {
    isOpen = false;
    name() {
      return "newest";
    }
  }
  const object = new Oldest();
  rebind<Older>(object, Older);
  rebind<object>(object, Newest);
  expect([object.drop(), object.isOpen, new Newest().isOpen]).toEqual(["newest dropped", true, false]);
});
