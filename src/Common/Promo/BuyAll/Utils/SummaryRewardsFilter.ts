import { exclusiveFreeEntries, skuIdOf, splitByFree, takeSame } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import type { RewardPredicate } from "#Features/Common/Purchase/PurchaseConfirmationManager";
import type { PaymentPageOptionData, SkuRecord } from "#KEZ/PaymentPageData";

interface SummaryEntry {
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
    if (exclusive.includes(purchased.bundle[place]!)) return { isPaid: false };
    if (takeSame(paid, record)) return { isPaid: true };
    return takeSame(free, record) ? { isPaid: false } : null;
  });
  const entries = new Map<number, SummaryEntry[]>();
  bundle.forEach((record, place) => {
    const skuId = skuIdOf(record);
    const entry = exact[place] ?? unmerge(record, paidSkuIds.has(skuId), free);
    entries.set(skuId, [...(entries.get(skuId) ?? []), entry]);
  });

  // The filter is called for each reward of a SKU, then again for what the servers have granted, in the same order.
  const calls = new Map<number, number>();
  return (skuId, reward) => {
    const group = entries.get(skuId);
    if (!group) return false;
    const call = calls.get(skuId) ?? 0;
    calls.set(skuId, call + 1);
    const { isPaid, paidAmount } = group[call % group.length]!;
    if (reward?.data && paidAmount !== undefined) reward.data.amount = paidAmount;
    return isPaid;
  };
}

function unmerge(record: SkuRecord, isPaid: boolean, free: readonly SkuRecord[]): SummaryEntry {
  const parts = free.filter((other) => skuIdOf(other) === skuIdOf(record));
  const freeAmount = parts.reduce((sum, part) => sum + amountOf(part), 0);
  return freeAmount > 0 ? { isPaid, paidAmount: Math.max(0, amountOf(record) - freeAmount) } : { isPaid };
}

function amountOf({ latestSkuState }: SkuRecord): number {
  return Number(latestSkuState.data?.amount) || 0;
}
