import { expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { keptUntilDeleted, rebind } from "#CorvelFramework/Utils/kept";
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

it("lets an object of an earlier load answer with the newer code, and go on with what that does without", () => {
  class Older {
    name() {
      return "older";
    }
    drop() {
      return `${this.name()} dropped`;
    }
  }
  class Newer {
    name() {
      return "newer";
    }
  }
  const object = new Older();
  rebind<Newer>(object, Newer);
  expect(object.drop()).toBe("newer dropped");
});
