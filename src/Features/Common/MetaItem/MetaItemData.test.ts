/*
 * Checks how the rewards of an SKU become items with icons, how equal items are joined, and how
 * the composition of a custom reward is found. The answers come from marketing handlers, which
 * register themselves in the list of `FeaturesMMTools` when they are made. That list is shared by
 * all tests, so it is emptied after each one.
 */
import { afterEach, expect, it } from "vitest";
import { CFile } from "#CorvelFramework/File/CFile";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { MetaItemData } from "#Features/Common/MetaItem/MetaItemData";
import { MetaItemParams } from "#Features/Common/MetaItem/MetaItemParams";
import { MetaItemUtils } from "#Features/Common/MetaItem/MetaItemUtils";
import { type MarketingItem, ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { host } from "#headless/testing";

afterEach(() => {
  FeaturesMMTools.Get().m_processingMarketing.length = 0;
});

/** A marketing handler that knows SKU 5, and writes down what it is asked. */
function handlerFor(answer: MarketingItem[]) {
  const questions: unknown[] = [];
  // Set on the instance, it takes the place of the class's own method. For another SKU it answers
  // with an empty list.
  const ProcessFeatureBundle = (id: number, _data: unknown, question: unknown) => {
    questions.push(question);
    return id === 5 ? answer : [];
  };
  Object.assign(new ProcessingMarketing(), { ProcessFeatureBundle });
  return questions;
}

it("asks the handlers until all icons are there, and then once for each size", () => {
  const questions = handlerFor([
    { path: "coin.xae", amount: "5" as never },
    { path: "gem.xae", additional: { text: "x" } },
  ]);
  const data = new MetaItemData({ skuId: 5, data: { a: 1 } });
  const [coin, gem] = data.getDataList();
  expect(coin).toMatchObject({ skuId: 5, skuData: { a: 1 }, path: "coin.xae", amount: 5, additional: null });
  expect(gem).toMatchObject({ amount: Number.NaN, additional: { text: "x" } });
  new CFile("coin.xae").Write("art");
  // One icon is still missing, so the list isn't kept and the handler is asked a second time.
  expect(data.getDataList()).toHaveLength(2);
  new CFile("gem.xae").Write("art");
  const complete = data.getDataList(128, false);
  // The complete list is kept by size alone: this call gets the one made without a stroke, and no
  // question is added.
  expect(data.getDataList()).toBe(complete);
  data.getDataList(512);
  expect(questions).toEqual([
    ...Array(2).fill({ size: 128, isStroke: true }),
    { size: 128, isStroke: false },
    { size: 512, isStroke: true },
  ]);
  // Stands after the check of the questions, because it asks the handler once more.
  expect(new MetaItemData({ skuId: 6 }).getDataList()).toEqual([]);
});

it("joins what looks the same, as often as it is asked", () => {
  const item = (amount: number, additional?: object) => new MetaItemParams(1, null, "path", amount, additional);
  // 2 and 3 become 5, while the two that forbid joining stay apart, even from each other. Asking
  // twice shows that the items aren't changed: a sum written into the first would give 5 + 3 = 8
  // the second time.
  const items = [item(2), item(3), item(4, { forbidAggregation: true }), item(5, { forbidAggregation: true })];
  const amounts = () => MetaItemUtils.aggregationRewards(items).map(({ amount }) => amount);
  expect([amounts(), amounts()]).toEqual([
    [5, 4, 5],
    [5, 4, 5],
  ]);

  handlerFor([{ path: "coin.xae", amount: 2 }]);
  const coins = new MetaItemData({ skuId: 5 });
  expect(MetaItemUtils.getConcatAndAggregationRewards([coins, coins], 128)).toMatchObject([{ amount: 4 }]);
});

it("finds the composition of a custom kind of reward, if there is one", () => {
  host.art({ "howto/coins.xae": {} });
  const ProcessCustomItem = (id: string) => [
    { id: "other", path: "none" },
    { id, path: `howto/${id}.xae` },
  ];
  Object.assign(new ProcessingMarketing(), { ProcessCustomItem });
  // The handler names a path for every kind, and puts another id first. Only "coins" has art at
  // its path, so "turboCollect" gives null, as does an empty list of handlers.
  expect(MetaItemUtils.GetHowToGetItem("coins")?.IsEmpty()).toBe(false);
  expect(MetaItemUtils.GetHowToGetItem("turboCollect")).toBeNull();
  FeaturesMMTools.Get().m_processingMarketing.length = 0;
  expect(MetaItemUtils.GetHowToGetItem("coins")).toBeNull();
});
