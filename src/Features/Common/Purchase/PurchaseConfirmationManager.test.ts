import { beforeEach, describe, expect, it, test } from "vitest";
import { CURRENCY_ID_COINS, CURRENCY_ID_FREE, CURRENCY_ID_ZYPHOR } from "#Common/Purchases/CurrencyIds";
import type { BoughtOption, RewardRecord } from "#Common/Purchases/rewardRecords";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { ConfirmationPopupDelegatesRegistry } from "#Common/SkuDelegates/ConfirmationPopupDelegatesRegistry";
import { ConfirmationPopupSkuDelegate } from "#Common/SkuDelegates/ConfirmationPopupSkuDelegate";
import { CNode } from "#CorvelFramework/CNode";
import { PurchaseConfirmationManager } from "#Features/Common/Purchase/PurchaseConfirmationManager";
import { PurchaseConfirmationSuccessfulPopup } from "#Features/Common/Purchase/PurchaseConfirmationSuccessfulPopup";
import { PurchaseConfirmationUtils } from "#Features/Common/Purchase/PurchaseConfirmationUtils";
import { purchasePopupArt } from "#headless/art/purchasePopups";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import type { SkuDetail } from "#servers/purchases";

host.art(purchasePopupArt);
const manager = PurchaseConfirmationManager.Get();
const sku = (skuId: number, data: object = {}): RewardRecord => ({ skuId, data });
const option = (optionId: number, currencyId = CURRENCY_ID_COINS): BoughtOption => ({
  optionId,
  currencyId,
  bundle: [1, 2].map((skuId) => ({ latestSkuState: sku(skuId, { amount: skuId }) })),
});
const granted = (...skuIds: number[]): SkuDetail[] => skuIds.map((skuId) => ({ skuId, rewarded: true }));

/** Closes the open popup, and returns the SKUs that it showed. */
function shownSkus(): number[] {
  host.advance(0.5);
  const popup = host.get(PopupQueue).top!.client.active as unknown as { _data: RewardRecord[]; OnClose(): void };
  popup.OnClose();
  host.advance(1);
  return popup._data.map(({ skuId }) => skuId);
}

beforeEach(() => {
  manager.rewardsFilter = null;
  Object.assign(RunFlowQueue, { isEnabled: false, skuOrders: [1, 2], waitQueue: [], runningQueue: [] });
});

it("uses a filter for one popup, that of its option", () => {
  const [owner, other] = [new CNode(), new CNode()];
  const asked: unknown[] = [];
  const isVisible = (skuId: number, reward?: RewardRecord) => {
    asked.push([skuId, reward?.data.amount]);
    if (reward) reward.data.amount = 0;
    return skuId === 2;
  };
  const bought = option(7);
  const show = (offer: BoughtOption) => manager.ShowPurchaseConfirmationPopup(offer, granted(1, 2));
  manager.setRewardsFilter(owner, 7, isVisible);
  manager.clearRewardsFilter(other);
  expect([show({ ...bought, currencyId: CURRENCY_ID_ZYPHOR }), asked]).toEqual([false, []]);
  expect([show(option(8)), shownSkus(), asked]).toEqual([true, [1, 2], []]);
  expect([show(bought), shownSkus()]).toEqual([true, [2]]);
  expect(asked).toEqual([
    [1, 1],
    [2, 2],
    [1, undefined],
    [2, undefined],
  ]);
  expect(bought).toEqual(option(7));
  // An element may be null, or lack its `latestSkuState`.
  expect([show({ ...option(7), bundle: [null, sku(2)] as any }), shownSkus()]).toEqual([true, [2]]);
  expect([show(bought), shownSkus()]).toEqual([true, [1, 2]]);
  expect([show({ ...option(8), bundle: undefined as any }), shownSkus()]).toEqual([true, []]);

  manager.setRewardsFilter(owner, 7, () => false);
  manager.clearRewardsFilter(owner);
  expect(manager.rewardsFilter).toBeNull();
  manager.setRewardsFilter(owner, 7, () => false);
  expect([show(option(7, CURRENCY_ID_FREE)), shownSkus()]).toEqual([true, []]);
});

describe("what follows on a purchase", () => {
  const begun: unknown[] = [];
  class Delegate extends ConfirmationPopupSkuDelegate {
    override isSupported() {
      return true;
    }
    override onClosed(reward: RewardRecord, detail?: SkuDetail) {
      begun.push([reward.skuData.amount, detail]);
      return super.onClosed(reward, detail);
    }
  }
  const details = granted(1, 2);
  let owner: CNode;
  beforeEach(() => {
    begun.length = 0;
    owner = new CNode();
    ConfirmationPopupDelegatesRegistry.Get().Register([1, 2], new Delegate(), owner);
    return () => owner.Delete();
  });

  it.each([CURRENCY_ID_COINS, CURRENCY_ID_FREE, CURRENCY_ID_ZYPHOR])(
    "is also what the filter hides, when it was bought in currency %i",
    (currencyId) => {
      manager.setRewardsFilter(owner, 7, (skuId) => skuId === 1);
      const bought = option(7, currencyId);
      if (manager.ShowPurchaseConfirmationPopup(bought, details)) expect(shownSkus()).toEqual([1]);
      else manager.skipConfirmation(bought, details);
      host.advance(1);
      expect(begun).toEqual(details.map((detail) => [detail.skuId, detail]));
    },
  );

  it("is what a module's popup makes of the rewards; it draws no details of hidden ones", () => {
    const drawn: unknown[] = [];
    class Mine extends PurchaseConfirmationSuccessfulPopup {
      override _preInit() {
        drawn.push(this.skuDetails);
        super._preInit();
      }
    }
    const create = manager.popups.get(CURRENCY_ID_COINS)!;
    manager.popups.set(CURRENCY_ID_COINS, (rewards, ...others) => new Mine(rewards.slice(0, 1), ...others));
    manager.ShowPurchaseConfirmationPopup(option(7), details);
    expect([shownSkus(), begun]).toEqual([[1], [[1, details[0]]]]);
    manager.setRewardsFilter(owner, 7, (skuId) => skuId === 1);
    manager.ShowPurchaseConfirmationPopup(option(7), details);
    expect([shownSkus(), drawn]).toEqual([[1], [details, granted(1)]]);
    manager.popups.set(CURRENCY_ID_COINS, create);
  });
});

test.each<[string, RewardRecord[], SkuDetail[], number[]]>([
  ["that were granted, one for each detail", [sku(1), sku(1)], [{ skuId: 1, rewarded: true }, { skuId: 1 }], [1]],
  ["that have a detail", [sku(1), sku(2)], granted(2), [2]],
  ["all, without details", [sku(1), sku(2)], [], [1, 2]],
  [
    "with those that they bring along, behind them",
    [sku(1, { presentation: { rewards: [sku(3, { presentation: { rewards: [sku(9)] } }), sku(4)] } }), sku(2)],
    granted(1, 2, 3, 4, 9),
    [1, 2, 3, 4],
  ],
])("counts the rewards %s", (_which, rewards, details, expected) => {
  const [before, detailsBefore] = [structuredClone(rewards), structuredClone(details)];
  const paired = PurchaseConfirmationUtils.filterRewardByBundle(rewards, details);
  expect(paired.map(({ skuId }) => skuId)).toEqual(expected);
  expect(paired.every((reward) => reward.skuData && !("data" in reward))).toBe(true);
  expect([rewards, details]).toEqual([before, detailsBefore]);
});

it("lets the engine queue what follows on a purchase without a popup", () => {
  const run = (text: string, details?: string) =>
    PurchaseConfirmationManager.runAfterPurchaseFlowInternal(text, details);
  const queued = () => RunFlowQueue.runningQueue.map(({ skuId, rewardResult }) => [skuId, rewardResult]);
  run("{oops");
  expect(PurchaseConfirmationManager.isRunFlowAfterPurchaseAvailableInternal()).toBe(false);
  const complaint = "PurchaseConfirmationManager runAfterPurchaseFlowInternal error parse offer = {oops";
  expect(host.log).not.toContain(complaint);

  Object.assign(RunFlowQueue, { isEnabled: true, isRunning: true });
  run("{oops");
  expect([host.log.at(-1), queued()]).toEqual([complaint, []]);
  const bundle = [{ latestSkuState: sku(2) }, sku(1)];
  run(JSON.stringify({ bundle }), JSON.stringify([null, { skuId: 1, rewarded: true, rewardResult: 5 }, ...granted(2)]));
  expect(queued()).toEqual([
    [1, 5],
    [2, undefined],
  ]);
  RunFlowQueue.isRunning = false;
});
