/*
 * Checks the message bus through the one instance that the client uses: who gets a message, what
 * the sender learns from the answers, how an id is held and released, and how messages cross to
 * and from the engine. `receiver` registers callbacks that note what they get in `heard`, and the
 * tests compare that list with what was sent. Bus and list are shared, so both are emptied before
 * each test.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { engine } from "#engine";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { FeatureReceivers } from "#headless/features/FeatureReceivers";
import { host } from "#headless/testing";

const bus = FeatureMessageManager.Get();
const receivers = host.get(FeatureReceivers);
const heard: unknown[] = [];

/** Registers a receiver that notes its messages and returns `answer`. */
function receiver(id: string, answer?: unknown): CNode {
  const node = new CNode();
  FeatureMessageManager.Subscribe(id, node, (message, sender) => {
    heard.push([id, message, sender]);
    return answer;
  });
  return node;
}

beforeEach(() => {
  heard.length = 0;
  // An id left over from an earlier test would make the next `Subscribe` log an error and register
  // nothing. Without a subscriber, `Unsubscribe` removes whichever receiver has the id.
  for (const id of [...bus.subscribers.keys()]) bus.Unsubscribe(id);
});

it("hands a message to one receiver, with the id of the sender", () => {
  const shop = receiver("shop", true);
  receiver("silent");
  const message = { command: 1 };
  expect(bus.SendMessage("shop", message, "inbox")).toBe(true);
  // The message arrives, but the callback returns undefined. `SendMessage` compares the answer
  // with true, so the sender learns the same as for an id that nobody has.
  expect(bus.SendMessage("silent", message, shop)).toBe(false);
  expect(bus.SendMessage("nobody", message, shop)).toBe(false);
  // A node that isn't registered has no id, so the receiver gets an empty text as the sender.
  expect(bus.SendMessage("shop", message, new CNode())).toBe(true);
  expect(heard).toEqual([
    ["shop", message, "inbox"],
    ["silent", message, "shop"],
    ["shop", message, ""],
  ]);
});

// By default one true is enough; with `shouldCheckAll`, a single false spoils the result.
// Undefined is neither, so two silent receivers, like an empty list, give false and then true.
it.each([
  { answers: [true, undefined], one: true, all: true },
  { answers: [true, false], one: true, all: false },
  { answers: [undefined, undefined], one: false, all: true },
  { answers: [], one: false, all: true },
])("reaches all of several receivers: $answers", ({ answers, one, all }) => {
  const ids = answers.map((answer, index) => {
    receiver(`r${index}`, answer);
    return `r${index}`;
  });
  expect([bus.SendMessage(ids, 1, "x"), bus.SendMessage(ids, 1, "x", true)]).toEqual([one, all]);
  // Two sends to two ids make four calls: an early false doesn't keep the message from the rest.
  expect(heard).toHaveLength(2 * ids.length);
  // An id without a receiver answers false, which fails the strict check whatever the others
  // return.
  expect(bus.SendMessage([...ids, "missing"], 1, "x", true)).toBe(false);
});

it("keeps an id for its receiver until that one leaves", () => {
  const first = receiver("shop", true);
  const second = receiver("shop", false);
  expect(host.errorLog.at(-1)).toBe(
    'FeatureMessageManager.Subscribe : Subscriber with featureId "shop" already exist!',
  );
  // `second` was refused above, so it doesn't match the registered node and the id stays with
  // `first`, whose true comes back below.
  FeatureMessageManager.Unsubscribe("shop", second);
  expect(host.errorLog.at(-1)).toContain("doesn't match provided object!");
  expect(bus.SendMessage("shop", 1, "")).toBe(true);

  FeatureMessageManager.Unsubscribe("shop");
  const successor = receiver("shop", true);
  // The delete handler of `first` is still set and unsubscribes "shop" in its own name. The id
  // belongs to `successor` by now, so nothing is removed.
  first.Delete();
  expect(FeatureMessageManager.IsSubscribed("shop")).toBe(true);
  successor.Delete();
  expect(FeatureMessageManager.IsSubscribed("shop")).toBe(false);
});

it("tells everybody but the sender, also when receivers come and go meanwhile", () => {
  const sender = receiver("sender", true);
  const leaving = new CNode();
  FeatureMessageManager.Subscribe("first", new CNode(), () => {
    // Deleting the node unsubscribes it while the message is under way. The bus walks a copy of
    // its receivers, so "leaving" is skipped as gone and "late" has to wait for the next message.
    // In the second round the node is gone already, and "late" is refused as a duplicate.
    if (leaving.proxy) leaving.Delete();
    receiver("late", true);
  });
  FeatureMessageManager.Subscribe("leaving", leaving, () => heard.push("leaving"));
  receiver("last", true);
  expect(FeatureMessageManager.SendMessageForAll(3, sender)).toBe(true);
  expect(heard.splice(0)).toEqual([["last", 3, "sender"]]);
  bus.SendMessageForAll(3, "last");
  expect(heard).toEqual([
    ["sender", 3, "last"],
    ["late", 3, "last"],
  ]);
});

it("gives a receiver's failure back to the sender", () => {
  FeatureMessageManager.Subscribe("broken", new CNode(), () => {
    throw new Error("broken");
  });
  expect(() => bus.SendMessage("broken", 1, "")).toThrow("broken");
  receiver("shop", true);
  // In a list, the error counts as false and "shop" is still reached. The answers are false and
  // true: enough by default, not with `shouldCheckAll`.
  expect([bus.SendMessage(["broken", "shop"], 1, ""), bus.SendMessage(["broken", "shop"], 1, "", true)]).toEqual([
    true,
    false,
  ]);
});

it("reaches the features inside the engine with texts", () => {
  receivers.register("clubs", (text, sender) => {
    heard.push([text, sender]);
    return text !== "3";
  });
  // A receiver inside the engine gets JSON text, so the record arrives as text and the number 3 as
  // "3", which this callback declines.
  expect(bus.SendMessage("clubs", { command: 1 }, "shop")).toBe(true);
  expect(bus.SendMessageForAll(3, "shop")).toBe(false);
  expect(heard).toEqual([
    ['{"command":1}', "shop"],
    ["3", "shop"],
  ]);
  receivers.unregister("clubs");
  expect([receivers.receivers.size, bus.SendMessage("clubs", 1, "")]).toEqual([0, false]);
});

it("takes messages of the engine, and wraps the objects in them", () => {
  receiver("shop", true);
  expect(receivers.send("shop", { command: 2 }, "clubs")).toBe(true);
  const layer = engine.JsNode();
  // The marked keys are replaced in place by their bare names, also inside the list. Null under a
  // marked key stays null, and `none` has no class name, so it is left alone.
  receivers.send("shop", { "layer|AELayer": layer, list: [{ "node|CNode": null, count: 5 }], none: null }, "", true);
  expect(heard).toEqual([
    ["shop", { command: 2 }, "clubs"],
    ["shop", { layer: expect.any(AELayer), list: [{ node: null, count: 5 }], none: null }, ""],
  ]);
  // The static method parses a text before it looks for the receiver.
  expect(() => FeatureMessageManager.SendMessage("shop", "{", "")).toThrow(SyntaxError);
});

it("survives a reload of the code, with its receivers", async () => {
  receiver("shop", true);
  vi.resetModules();
  // The module runs again and defines a new class, yet `Get` has to return the bus that the old
  // class made, or the receivers would be lost.
  const reloaded = await import("#Features/FMMProtocols/FeatureMessageManager");
  expect(reloaded.FeatureMessageManager.SendMessage("shop", '{"command":1}', "")).toBe(true);
  expect(reloaded.FeatureMessageManager.Get()).toBe(bus);
});
