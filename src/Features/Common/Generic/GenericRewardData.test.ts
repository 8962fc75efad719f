import { expect, it, test } from "vitest";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData, type RewardWithType } from "#Features/Common/Generic/GenericRewardData";

const { Coins, CurrencyGems } = eKezBundleId;
const { Regular, VIP, Zyphor } = RewardType;

function reward(skuId: number, amount: number): SkuAssetResolveData {
  const data = new SkuAssetResolveData(skuId, { amount }, String(skuId));
  data.amount = amount;
  return data;
}
const told = (rewards: RewardWithType[]) => rewards.map(({ data, type }) => [data.skuId, data.amount, type]);

it("keeps rewards by type, in the order in which the types came", () => {
  const rewards = new RewardsTypeData();
  expect([rewards.get(VIP), rewards.has(VIP), rewards.empty()]).toEqual([[], false, true]);
  rewards.add([], VIP);
  expect([rewards.empty(), rewards.lengthAllElements]).toEqual([false, 0]);
  rewards.addElement(reward(1, 1));
  rewards.add([reward(2, 2), reward(3, 3)], VIP);
  expect([rewards.keys(), rewards.size, rewards.lengthAllElements]).toEqual([[VIP, Regular], 2, 3]);
  expect(told(rewards.getSeparatedRewards())).toEqual([
    [2, 2, VIP],
    [3, 3, VIP],
    [1, 1, Regular],
  ]);
  expect(told(rewards.getSeparatedRewards([VIP, Regular], [1]))).toEqual([]);
  expect(told(rewards.getTransformedRewards(Zyphor))).toEqual([]);

  const held = rewards.get(VIP);
  rewards.clear();
  expect([rewards.size, held.length]).toEqual([0, 2]);
});

test("rewards of one SKU become one, behind all others", () => {
  const rewards = new RewardsTypeData();
  rewards.addElement(reward(Coins, 100));
  rewards.addElement(reward(CurrencyGems, 5));
  rewards.addElement(reward(Coins, 50), VIP);
  rewards.addElement(reward(1, 1), Zyphor);
  rewards.addElement(reward(CurrencyGems, 2), Zyphor);
  rewards.addElement(reward(7, 7), Zyphor);
  expect(told(rewards.getSeparatedRewards([], [Coins, CurrencyGems, 7]))).toEqual([
    [1, 1, Zyphor],
    [7, 7, Zyphor],
    [CurrencyGems, 7, Zyphor],
    [Coins, 150, VIP],
  ]);
  expect(rewards.get(VIP)[0]!.amount).toBe(150);
});
