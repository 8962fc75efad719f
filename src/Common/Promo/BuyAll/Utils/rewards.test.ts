/*
 * Checks how the rewards of an offer are split into free and paid, which free ones come only with
 * all offers together, and what a purchase confirmation then shows. Bundles are built from short
 * tuples, and expectations name rewards mostly by amount. The rows `one` and `two` are shared
 * between cases, so a test must not change their data.
 */
import { expect, it, test } from "vitest";
import { exclusiveFreeEntries, splitByFree } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import { createSummaryRewardsFilter } from "#Common/Promo/BuyAll/Utils/SummaryRewardsFilter";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { PaymentPageOptionData } from "#KEZ/PaymentPageData";

const { Coins, QuaddryEnergy, SkibbonTickets, CurrencyGems } = eKezBundleId;
const discount = { appliedBenefits: [{ type: "DISCOUNT", transformation: "ADDITION" }] };

type Entry = [skuId: number, amount: number, isDiscount?: boolean];

/**
 * `free` pairs a SKU with its place among the entries of that SKU, not in the whole bundle:
 * `[Coins, 2]` means the second coins entry.
 */
function option(bundle: Entry[], free: [sku: number, index: number][] = []): PaymentPageOptionData {
  return new PaymentPageOptionData({
    optionId: 1,
    currencyId: 104,
    cost: 1,
    additionalData: { freeSkusForBuyAll: free.map(([sku, index]) => ({ sku, index })) },
    bundle: bundle.map(([skuId, amount, isDiscount]) => ({
      latestSkuState: { skuId, data: { amount } },
      ...(isDiscount && { skuMetadata: discount }),
    })),
  });
}

const amounts = (entries: { skuData: any }[]) => entries.map(({ skuData }) => skuData.amount);

it("knows what comes free with an offer, energy first and discounts last", () => {
  const offer = option(
    [
      [Coins, 1],
      [CurrencyGems, 2, true],
      [SkibbonTickets, 3],
      [Coins, 4],
      [QuaddryEnergy, 5],
      [9, 6],
    ],
    [
      [Coins, 2],
      [9, 1],
    ],
  );
  const { free, paid } = splitByFree(offer, offer.bundle);
  // Energy 5 leads, then the listed entries 4 and 6, then the discount 2 and the tickets 3, which
  // are free by default, in bundle order.
  expect([amounts(free), amounts(paid)]).toEqual([[5, 4, 6, 2, 3], [1]]);
  // The row has tickets, too, and coins that are paid for.
  const row = option([
    [Coins, 1],
    [SkibbonTickets, 1],
  ]);
  expect(amounts(exclusiveFreeEntries(offer, [row]))).toEqual([5, 4, 6, 2]);
  // `option` always sets a list, so it is removed here to reach the fallback to an empty one.
  const unlisted = Object.assign(option([[Coins, 1]]), { additionalData: undefined });
  expect(splitByFree(unlisted, unlisted.bundle).free).toEqual([]);
});

const [one, two] = [
  option(
    [
      [Coins, 100],
      [Coins, 20],
    ],
    [[Coins, 2]],
  ),
  option([
    [Coins, 200],
    [QuaddryEnergy, 3],
  ]),
];

/** An option with only coins. `free` has the places of the free ones, counted from 1. */
const coins = (all: number[], ...free: number[]) =>
  option(
    all.map((amount) => [Coins, amount]),
    free.map((place) => [Coins, place]),
  );

// The sums decide. In the first case the regular coins, 100 + 20, equal the row's 120, so the
// listed 20 is extra. In the fourth, 300 differs from the rows' 220, so the 20 is matched with the
// free 20 of a row and dropped.
test.each([
  ["apart, and not listed again", coins([100, 20, 20], 3), [coins([100, 20], 2)], [20]],
  ["apart, beside what is paid for as one", coins([300, 20, 20], 3), [coins([100, 20], 2), coins([200])], [20]],
  ["as one, and not listed again", coins([40, 20], 2), [coins([20], 1), coins([20], 1)], [20]],
  ["listed again, with an offer that has no row", coins([300, 20], 2), [coins([100, 20], 2), coins([100])], []],
  ["listed again, beside what is paid for as one", coins([200, 200], 2), [coins([100, 200], 2), coins([100])], []],
])("tells its own free coins from those of the rows: %s", (_case, offer, rows, expected) => {
  expect(amounts(exclusiveFreeEntries(offer, rows))).toEqual(expected);
});

test.each([
  [SkibbonTickets, 1, [1]],
  [SkibbonTickets, 10, [10, 20]],
  [QuaddryEnergy, 1, [1, 2]],
])("knows an extra reward of SKU %i, %i, whose amount a row gives, too", (sku, extra, inRows) => {
  const sum = inRows.reduce((total, amount) => total + amount);
  const offer = option(
    [
      [sku, sum],
      [sku, extra],
    ],
    [[sku, 2]],
  );
  const rows = inRows.map((amount) => option([[sku, amount]]));
  expect(amounts(exclusiveFreeEntries(offer, rows))).toEqual([extra]);
});

// Coins that come as one lose the free part: 320 - 20 = 300. When less was bought than is free, 5
// - 20 stops at 0 and the reward is still shown.
test.each<[string, PaymentPageOptionData, PaymentPageOptionData[], Entry[]]>([
  ["one offer", one!, [one!], [[Coins, 100]]],
  [
    "all offers, whose coins come as one",
    option([
      [Coins, 320],
      [QuaddryEnergy, 3],
      [7, 1],
    ]),
    [one!, two!],
    [[Coins, 300]],
  ],
  [
    "all offers, with the free coins of a row apart",
    option(
      [
        [Coins, 300],
        [Coins, 20],
      ],
      [[Coins, 2]],
    ),
    [one!, two!],
    [[Coins, 300]],
  ],
  ["less than what is free", option([[Coins, 5]]), [one!], [[Coins, 0]]],
])("the confirmation of %s shows what was paid for", (_case, bought, paidOptions, expected) => {
  const isShown = createSummaryRewardsFilter(bought, paidOptions);
  // The data is copied because the filter writes the paid amount into the reward it is given.
  const records = bought.bundle.map(({ skuId, skuData }) => ({ skuId, data: { ...skuData } }));
  // A full pass moves each entry to the end once, which restores the order for the second pass
  // below.
  const shown = records.filter((record) => isShown(record.skuId, record));
  expect(shown.map(({ skuId, data }) => [skuId, data.amount])).toEqual(expected);
  // The filter is called again, for what the servers have granted, and has to return the same.
  expect(records.filter(({ skuId }) => isShown(skuId)).length).toBe(expected.length);
  expect(isShown(12345)).toBe(false);
});
