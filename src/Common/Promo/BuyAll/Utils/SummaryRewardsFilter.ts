import { exclusiveFreeEntries, skuIdOf, splitByFree, takeSame } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import type { RewardPredicate } from "#Features/Common/Purchase/PurchaseConfirmationManager";
import type { PaymentPageOptionData } from "#KEZ/PaymentPageData";
import type { SkuRecord } from "#servers/paymentPages";

interface SummaryEntry {
  skuId: number;
  isPaid: boolean;
  /** The amount to show when the reward's own amount includes a free part. */
  paidAmount?: number;
}

/**
 * Decides what the confirmation of a purchase shows: only what was paid for, as free rewards are unlocked on the
 * promotion itself. `paidOptions` are the rows that were bought, one or all. `purchased` may list their rewards as a
 * single one: then the free part is subtracted.
 */
export function createSummaryRewardsFilter(
  purchased: PaymentPageOptionData,
  paidOptions: readonly PaymentPageOptionData[],
): RewardPredicate {
  const split = paidOptions.map((option) => splitByFree(option, option.origin.bundle));
  const free = split.flatMap((parts) => parts.free);
  const paid = split.flatMap((parts) => parts.paid);
  const paidSkuIds = new Set(paid.map(skuIdOf));

  const { bundle } = purchased.origin;
  // Rewards that only come with all offers are free, too: they have a lock of their own.
  const exclusive = paidOptions.includes(purchased) ? [] : exclusiveFreeEntries(purchased, paidOptions);
  const exact = bundle.map((record, place): SummaryEntry | null => {
    const skuId = skuIdOf(record);
    if (exclusive.includes(purchased.bundle[place]!)) return { skuId, isPaid: false };
    if (takeSame(paid, record)) return { skuId, isPaid: true };
    return takeSame(free, record) ? { skuId, isPaid: false } : null;
  });
  const entries = bundle.map((record, place) => exact[place] ?? unmerge(record, paidSkuIds, free));

  // The filter is called for each reward of a SKU, then again for what the servers have granted, in the same order:
  // so each call moves its entry to the end.
  return (skuId, reward) => {
    const place = entries.findIndex((entry) => entry.skuId === skuId);
    if (place === -1) return false;
    const { isPaid, paidAmount } = entries[place]!;
    entries.push(...entries.splice(place, 1));
    if (reward?.data && paidAmount !== undefined) reward.data.amount = paidAmount;
    return isPaid;
  };
}

function unmerge(record: SkuRecord, paidSkuIds: ReadonlySet<number>, free: readonly SkuRecord[]): SummaryEntry {
  const skuId = skuIdOf(record);
  const entry = { skuId, isPaid: paidSkuIds.has(skuId) };
  const parts = free.filter((other) => skuIdOf(other) === skuId);
  const freeAmount = parts.reduce((sum, part) => sum + amountOf(part), 0);
  return freeAmount > 0 ? { ...entry, paidAmount: Math.max(0, amountOf(record) - freeAmount) } : entry;
}

function amountOf({ latestSkuState }: SkuRecord): number {
  return Number(latestSkuState.data?.amount) || 0;
}
