import { expect, it, test } from "vitest";
import { ConfirmationPopupDelegatesRegistry } from "#Common/SkuDelegates/ConfirmationPopupDelegatesRegistry";
import { CouponPPTypeDelegate } from "#Common/SkuDelegates/CouponPPTypeDelegate";
import { CouponPPTypeDelegatesRegistry } from "#Common/SkuDelegates/CouponPPTypeDelegatesRegistry";
import { DelegatesRegistryBase } from "#Common/SkuDelegates/DelegatesRegistryBase";
import { DynamicDelegatesRegistry } from "#Common/SkuDelegates/DynamicDelegatesRegistry";
import { InboxGroupDelegate } from "#Common/SkuDelegates/InboxGroupDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import { ShootingSkuDelegate } from "#Common/SkuDelegates/ShootingSkuDelegate";
import { SkuDelegatesRegistry } from "#Common/SkuDelegates/SkuDelegatesRegistry";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { Environment } from "#headless/environment/Environment";
import { host } from "#headless/testing";

it("gives a delegate its SKUs until its owner goes, and tells of each", () => {
  const registry = ShootingDelegatesRegistory.Get();
  const [listener, owner, delegate] = [new CNode(), new CNode(), new ShootingSkuDelegate()];
  const told: unknown[] = [];
  registry.OnDelegateAdded.AddEventListener(listener, () => {
    throw new Error("another team's mistake");
  });
  registry.OnDelegateAdded.AddEventListener(listener, ({ skuId }) => told.push(`+${skuId}`));
  registry.OnDelegateRemoved.AddEventListener(listener, (event) => {
    expect(event.delegate).toBe(delegate);
    told.push(`-${event.skuId}`);
  });
  let deletions = 0;
  delegate.SetOnDeleteHandler(listener, () => deletions++);

  expect(registry.Register([1, 2, 3], delegate, owner)).toBe(true);
  expect(registry.GetDelegates()).toEqual([delegate, delegate, delegate]);
  expect([registry.GetDelegate(2)?.skuId, registry.GetDelegate(3)?.skuId, registry.GetDelegate(4)]).toEqual([
    2,
    3,
    null,
  ]);
  owner.Delete();
  expect(told).toEqual(["+1", "+2", "+3", "-1", "-2", "-3"]);
  expect([deletions, registry.GetDelegates()]).toEqual([1, []]);
  expect(host.errorLog.splice(0)).toHaveLength(3);
});

it("keeps the first delegate of a SKU, also when the owner of a refused one goes", () => {
  const registry = new SkuDelegatesRegistry();
  const [first, second, owner] = [new ShootingSkuDelegate(), new ShootingSkuDelegate(), new CNode()];
  registry.Register(1, first);
  expect(registry.Register([1, 2], second, owner)).toBe(false);
  expect([registry.GetDelegate(1), registry.GetDelegate(2)]).toEqual([first, second]);
  owner.Delete();
  expect([registry.GetDelegate(1), registry.GetDelegate(2)]).toEqual([first, null]);
  expect([first.IsDelete(), second.proxy]).toEqual([false, null]);
});

it("deletes a delegate with the last of its SKUs", () => {
  const registry = new SkuDelegatesRegistry();
  const delegate = new ShootingSkuDelegate();
  for (const skuId of [1, 2]) registry.Register(skuId, delegate);
  registry.Unregister(1);
  expect(registry.GetDelegate(2)?.IsDelete()).toBe(false);
  registry.Unregister(2);
  expect(delegate.proxy).toBeNull();
});

it("replaces delegates of groups, and lets only those in charge go with their owner", () => {
  const registry = InboxSkuDelegatesRegistry.Get();
  const [old, current, owner, other] = [new InboxGroupDelegate(), new InboxGroupDelegate(), new CNode(), new CNode()];
  const removed: number[] = [];
  registry.OnGroupDelegateRemoved.AddEventListener(other, ({ skuId }) => removed.push(skuId));
  registry.RegisterGroupDelegate([1, 2, 3], old, other);
  registry.RegisterGroupDelegate([1, 2], current, owner);
  expect([1, 2, 3].map((skuId) => registry.GetGroupDelegate(skuId))).toEqual([current, current, old]);
  owner.Delete();
  expect([removed, current.proxy, registry.GetGroupDelegate(1)]).toEqual([[1, 2], null, null]);
  expect(registry.GetGroupDelegate(3)).toBe(old);
  // A delegate that still serves another SKU isn't deleted.
  registry.RegisterGroupDelegate([4], old, new CNode());
  registry.UnregisterGroupDelegate([3]);
  expect([registry.GetGroupDelegate(4), old.proxy === null]).toEqual([old, false]);
});

it("knows coupons by the type of their payment page", () => {
  class Coupon extends CouponPPTypeDelegate {
    skuId = 7;
  }
  const registry = CouponPPTypeDelegatesRegistry.Get();
  const coupon = new Coupon();
  let told: unknown;
  registry.OnDelegateAdded.AddEventListener(coupon, (event) => {
    told = event;
  });
  registry.Register(201, coupon);
  expect(told).toEqual({ id: 201, delegate: coupon });
  expect([registry.GetDelegate(201), coupon.skuId]).toEqual([coupon, 7]);
  const own = DynamicDelegatesRegistry.Get("events", SkuDelegatesRegistry);
  expect(DynamicDelegatesRegistry.Get("events", DelegatesRegistryBase)).toBe(own);
  expect(own).toBeInstanceOf(SkuDelegatesRegistry);
});

test.each([
  ["together, and waits for them", {}, ["a", "b", "A", "B", "closed"]],
  ["one after another, and waits", { confirmation_popup_flow_sync_minversion: "1.0" }, ["a", "A", "b", "B", "closed"]],
  [
    "one after another, behind the closed popup",
    { confirmation_popup_flow_minversion: "1.1" },
    ["a", "closed", "A", "b", "B"],
  ],
])("runs what follows on a popup %s", (_how, parameters, order) => {
  host.get(Environment).parameters = parameters;
  const popup = new CNode();
  const events: string[] = [];
  const settle: (() => void)[] = [];
  const action = (name: string) => () =>
    new JPromise(popup, (resolve) => {
      events.push(name);
      settle.push(() => {
        events.push(name.toUpperCase());
        resolve();
      });
    });
  ConfirmationPopupDelegatesRegistry.CreatePopupActionsStrategy(popup, [action("a"), action("b")]).finally(popup, () =>
    events.push("closed"),
  );
  for (const end of settle) end();
  expect(events).toEqual(order);
});

it.each(["1.1", "1.0"])("takes a delegate that goes for one that has answered", (version) => {
  host.get(Environment).parameters = { confirmation_popup_flow_sync_minversion: version };
  const [popup, feature, other] = [new CNode(), new CNode(), new CNode()];
  const events: string[] = [];
  const actions = [
    () => new JPromise(feature, () => {}),
    () => {
      events.push("next");
      return JPromise.resolve(other);
    },
  ];
  const closed = ConfirmationPopupDelegatesRegistry.CreatePopupActionsStrategy(popup, actions);
  expect(closed.state).toBe("pending");
  feature.Delete();
  expect([closed.state, events]).toEqual(["fulfilled", ["next"]]);
});
