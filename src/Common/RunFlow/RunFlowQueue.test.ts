/*
 * Drives the shared reward queue through a headless host. Each delegate notes its start in
 * `started`, and slow ones leave their resolver in `ends`, so a test decides when a step finishes.
 * The queue outlives the tests, so each one begins with a new `feature` and a fresh order, and has
 * to take its own resolvers out of `ends`.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { RunFlowDelegatesRegistry } from "#Common/SkuDelegates/RunFlowDelegatesRegistry";
import { RunFlowSkuDelegate } from "#Common/SkuDelegates/RunFlowSkuDelegate";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { Environment } from "#headless/environment/Environment";
import { Configuration } from "#headless/network/Configuration";
import { host } from "#headless/testing";

const { XpMultiplier, FreeSpins, Coins } = eKezBundleId;
const { variations } = host.get(Configuration);
const VERSION = "purchase_successful_popup_after_purchase_flow";
// Must come before the first `configure`, which reaches the queue only through the variation that
// `init` follows.
RunFlowQueue.init();

const started: string[] = [];
/** Functions that end the steps under way. */
const ends: (() => void)[] = [];

class Step extends RunFlowSkuDelegate {
  constructor(readonly kind: "instant" | "slow" | "broken" | "rejected" = "instant") {
    super();
  }

  override runUICommand(reward: RewardRecord, priority: number): JPromise {
    const { skuId, skuData } = reward;
    started.push(`${skuId}: ${priority}${skuData?.note ?? ""}`);
    // A throw leaves no promise behind, unlike the rejection below; the queue has to survive both.
    if (this.kind === "broken") throw new Error("no art");
    if (this.kind === "rejected") return JPromise.reject(this, "no art");
    return this.kind === "instant"
      ? super.runUICommand(reward, 0)
      : new JPromise(this, (resolve) => ends.push(resolve));
  }
}

let feature: CNode;
const register = (skuId: number, kind?: Step["kind"]) =>
  RunFlowDelegatesRegistry.Get().Register(skuId, new Step(kind), feature);
const configure = (skuIds: unknown, isActivated = true) =>
  variations.deliver("after_purchase_flow", { isActivated, skuIds, ignoringSkuId: [Coins] });
const reward = (skuId: number, skuData: object = {}) => ({ skuId, skuData });

beforeEach(() => {
  feature = new CNode();
  started.length = 0;
  // Set before `configure`, because the queue compares versions only when the variation arrives.
  host.get(Environment).parameters = { [VERSION]: "1.0.0" };
  configure([XpMultiplier, FreeSpins]);
});
// Also unregisters the delegates owned by `feature`. A delegate left behind would keep its SKU,
// since the registry lets the first one stay.
afterEach(() => feature.Delete());

it("runs rewards in the configured order, each after the one before it", () => {
  register(XpMultiplier, "slow");
  register(FreeSpins);
  RunFlowQueue.add(reward(FreeSpins));
  // Only the middle reward gets a step: Coins isn't in the order, and the last one is dropped for
  // its delivery type.
  RunFlowQueue.add([reward(Coins), reward(XpMultiplier), reward(XpMultiplier, { deliveryTypeId: 2 })]);
  expect(started).toEqual([]);
  RunFlowQueue.run();
  // The priority is the place in the order plus one: XpMultiplier has index 0 and gets 1, although
  // FreeSpins was added first.
  expect(started).toEqual([`${XpMultiplier}: 1`]);

  // A reward that is added meanwhile takes its place in the order.
  RunFlowQueue.add(reward(XpMultiplier, { note: " later" }));
  // Only sorts the new reward in, ahead of FreeSpins, because a step is still under way.
  RunFlowQueue.run();
  ends.shift()!();
  expect(started.slice(1)).toEqual([`${XpMultiplier}: 1 later`]);
  ends.shift()!();
  expect(started.slice(2)).toEqual([`${FreeSpins}: 2`]);
  expect([RunFlowQueue.isRunning, RunFlowQueue.runningQueue]).toEqual([false, []]);
});

it.each([
  [
    "broken",
    ["A callback of a promise failed: Error: no art", `SkuRunFlow step of sku ${XpMultiplier} failed: Error: no art`],
  ],
  ["rejected", [`SkuRunFlow step of sku ${XpMultiplier} failed: no art`]],
] as const)("goes on after a step that is %s", (kind, complaints) => {
  register(XpMultiplier, kind);
  register(FreeSpins);
  RunFlowQueue.add([reward(XpMultiplier), reward(FreeSpins)]);
  RunFlowQueue.run();
  expect([started.length, RunFlowQueue.isRunning]).toEqual([2, false]);
  expect(host.errorLog).toEqual(complaints);
});

it("runs nothing that the servers take out of the order while it waits", () => {
  register(XpMultiplier, "slow");
  register(FreeSpins);
  RunFlowQueue.add([reward(XpMultiplier), reward(FreeSpins)]);
  RunFlowQueue.run();
  // FreeSpins has already passed the filter in `run`, so only the second look at the order, just
  // before a step starts, can drop it.
  configure([XpMultiplier]);
  ends.shift()!();
  expect([started.length, RunFlowQueue.isRunning]).toEqual([1, false]);
});

it("goes on when a feature goes in the middle of its step", () => {
  const other = new CNode();
  // A separate owner keeps this delegate registered when `feature` is deleted below.
  RunFlowDelegatesRegistry.Get().Register(FreeSpins, new Step(), other);
  register(XpMultiplier, "slow");
  RunFlowQueue.add([reward(XpMultiplier), reward(FreeSpins)]);
  RunFlowQueue.run();
  expect(started).toHaveLength(1);
  // Deletes the slow delegate along with its owner. Its step must still settle, or the queue would
  // stay running forever.
  feature.Delete();
  expect([started.length, RunFlowQueue.isRunning]).toEqual([2, false]);
  // The late resolver must not start anything again; taking it out also leaves `ends` empty for
  // later tests.
  ends.shift()!();
  expect(started).toHaveLength(2);
  other.Delete();
  feature = new CNode();
});

it("works through many rewards at once", () => {
  register(FreeSpins);
  // Finished steps are worked off in a loop; a nested call for each reward would make the stack
  // 20,000 levels deep.
  RunFlowQueue.add(Array.from({ length: 20_000 }, () => reward(FreeSpins)));
  RunFlowQueue.run();
  expect(started).toHaveLength(20_000);
});

it("is available when the servers, the version and the order say so", () => {
  const isAvailable = (change: () => void) => {
    change();
    return RunFlowQueue.isAvailable;
  };
  const environment = host.get(Environment);
  // Without an array of SKUs the earlier order stays, so the flow remains available.
  expect(isAvailable(() => configure(undefined))).toBe(true);
  expect(RunFlowQueue.skuOrders).toEqual([XpMultiplier, FreeSpins]);
  expect(isAvailable(() => configure(undefined, false))).toBe(false);
  expect(isAvailable(() => configure([]))).toBe(false);
  environment.parameters = { [VERSION]: "999.0" };
  expect(isAvailable(() => configure([FreeSpins]))).toBe(false);
  environment.parameters = {};
  expect(isAvailable(() => configure([FreeSpins]))).toBe(false);
  expect(isAvailable(() => variations.deliver("after_purchase_flow", null))).toBe(false);

  register(FreeSpins);
  RunFlowQueue.add(reward(FreeSpins));
  // Returns before it empties the wait queue, so the same reward starts once the flow is available
  // again.
  RunFlowQueue.run();
  expect(started).toEqual([]);
  environment.parameters = { [VERSION]: "1.0.0" };
  configure([FreeSpins]);
  RunFlowQueue.run();
  expect(started).toHaveLength(1);
  expect(RunFlowQueue.filterByIgnoring([reward(FreeSpins), reward(Coins)])).toEqual([reward(Coins)]);
});
