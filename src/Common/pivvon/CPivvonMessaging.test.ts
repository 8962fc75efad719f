/*
 * Pushes messages through the headless host and checks who receives them, what comes back, and
 * when the messaging wrapper is made anew. `push` and `pushText` return the handlers' answers as
 * an array, in which a deleted listener has no entry. Text that isn't JSON leaves a line in
 * `host.log`, a throwing handler one in `host.errorLog`; `splice(0)` empties the log as it is
 * compared.
 */
import { expect, it } from "vitest";
import { CPivvonMessaging } from "#Common/pivvon/CPivvonMessaging";
import { CNode } from "#CorvelFramework/CNode";
import { PushMessages } from "#headless/network/PushMessages";
import { host } from "#headless/testing";

const messages = host.get(PushMessages);

it("hands a message to those who listen for its name, and their answers back", () => {
  const messaging = CPivvonMessaging.Get()!;
  const [listener, other] = [new CNode(), new CNode()];
  const seen: unknown[] = [];
  // Nobody listens yet: the message is held and reaches a later listener in the next frame.
  messages.push("offers.checkOffer", "early");
  for (const node of [listener, other]) {
    messaging.ListenForEvent("offers.checkOffer", node, (payload) => {
      seen.push(payload);
      return payload === "checkOffer";
    });
  }
  // Deleted before that frame, so `early` is seen once and later pushes return one answer, not
  // two.
  other.Delete();
  host.frame();
  expect(seen).toEqual(["early"]);
  expect(messages.push("offers.checkOffer", "checkOffer")).toEqual([true]);
  expect(messages.push("offers.checkOffer", { a: 1 })).toEqual([false]);
  expect(messages.pushText("offers.checkOffer", "no JSON")).toEqual([false]);
  expect(host.log.splice(0)).toEqual(["Error parsing in CPivvonMessaging.ListenForEvent: offers.checkOffer"]);
  expect(seen).toEqual(["early", "checkOffer", { a: 1 }]);

  messaging.ListenForEvent("broken", listener, (payload) => payload.text.length > 0);
  expect(messages.push("broken", null)).toEqual([false]);
  expect(host.errorLog.splice(0)).toEqual([
    expect.stringContaining("CPivvonMessaging.ListenForEvent: broken: TypeError"),
  ]);
});

it("asks for the service again after its end, and when there was none", () => {
  const first = CPivvonMessaging.Get()!;
  expect(CPivvonMessaging.Get()).toBe(first);
  first.Delete();
  // Matters only after `Delete`: until then `Get` returns the kept instance without asking the
  // engine.
  messages.isOffered = false;
  expect(CPivvonMessaging.Get()).toBeNull();
  messages.isOffered = true;
  expect(CPivvonMessaging.Get()?.engineHandle).toBeDefined();
});
