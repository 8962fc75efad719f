import { CCommon } from "#Common/CGameCommon";
import { DEFAULT_FREE_SKU_IDS, REWARD_VALUE_LAYERS, SKU_PIPELINE } from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { appendVyqSkuItem } from "#Common/Promo/Components/PromoOfferVYQResolveData";
import { isCoins } from "#Common/Promo/Components/Rewards/PromoOfferRewards";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { Vector } from "#engine";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import { sumOf } from "#Features/Common/Shooting/creditRewards";
import type { PaymentPageBundleData, PaymentPageOptionData } from "#KEZ/PaymentPageData";
import type { SkuRecord } from "#servers/paymentPages";

export { appendVyqSkuItem };

/** One reward in the bundle of an option, as the client holds it or as the servers send it. */
export type BundleEntry = PaymentPageBundleData | SkuRecord;

/** What a cell shows: a reward, or the badge that counts those that don't fit. */
export type PromoCell =
  { kind: "item"; item: SkuAssetResolveData } | { kind: "badge"; overflow: SkuAssetResolveData[] };

const bundleEntryOfItem = new WeakMap<SkuAssetResolveData, PaymentPageBundleData>();

export function skuIdOf(entry: BundleEntry): number {
  return "skuId" in entry ? entry.skuId : entry.latestSkuState.skuId;
}

/** Removes the first entry of `pool` with the SKU and the data of `entry`; returns whether there was one. */
export function takeSame<Entry extends BundleEntry>(pool: Entry[], entry: Entry): boolean {
  const key = keyOf(entry);
  const place = pool.findIndex((other) => keyOf(other) === key);
  if (place >= 0) pool.splice(place, 1);
  return place >= 0;
}

function keyOf(entry: BundleEntry): string {
  // The percentage doesn't count: it is only in the data of entries that are shown.
  const { coinsSalePercentage, ...data } = ("skuData" in entry ? entry.skuData : entry.latestSkuState.data) ?? {};
  return `${skuIdOf(entry)}:${JSON.stringify(data)}`;
}

// What is free

/** The entries that the page calls free: a SKU and which of its entries, counted from 1. */
export function getFreeSkusForBuyAll({ additionalData }: PaymentPageOptionData): { sku: number; index: number }[] {
  const listed = additionalData?.freeSkusForBuyAll;
  return Array.isArray(listed) ? listed : [];
}

/** Whether a discount has added the entry, in place of lowering the price. */
export function hasAdditionDiscount({ skuMetadata }: BundleEntry): boolean {
  const benefits = skuMetadata?.appliedBenefits;
  if (!Array.isArray(benefits)) return false;
  return benefits.some(({ type, transformation }) => type === "DISCOUNT" && transformation === "ADDITION");
}

export function splitByFree<Entry extends BundleEntry>(
  option: PaymentPageOptionData,
  bundle: readonly Entry[],
): { free: Entry[]; paid: Entry[] } {
  const free = bundle.filter((entry) => isFree(option, bundle, entry));
  const groupOf = (entry: Entry) => {
    if (skuIdOf(entry) === eKezBundleId.QuaddryEnergy) return 0;
    return isListedAsFree(option, bundle, entry) && !hasAdditionDiscount(entry) ? 1 : 2;
  };
  return {
    free: [0, 1, 2].flatMap((group) => free.filter((entry) => groupOf(entry) === group)),
    paid: bundle.filter((entry) => !free.includes(entry)),
  };
}

/** Returns the free entries that only come with all offers together. */
export function exclusiveFreeEntries(
  buyAllOption: PaymentPageOptionData,
  regularOptions: readonly PaymentPageOptionData[],
): PaymentPageBundleData[] {
  const { bundle } = buyAllOption;
  const inRows = regularOptions.flatMap((option) => option.bundle);
  const others = new Set(inRows.map(skuIdOf));
  const freeInRows = regularOptions.flatMap((option) => splitByFree(option, option.bundle).free);
  const { free } = splitByFree(buyAllOption, bundle);
  const isExtra = (entry: PaymentPageBundleData) =>
    isListedAsFree(buyAllOption, bundle, entry) || hasAdditionDiscount(entry);
  const regular = bundle.filter((entry) => !isExtra(entry));
  // Whether the free entries include those of the rows. If not, the regular ones bring as much as the rows altogether.
  const isListedAgain = (skuId: number) => {
    const amount = sumOf(regular, skuId);
    return !amount || amount !== sumOf(inRows, skuId);
  };
  return free.filter((entry) => {
    if (isListedAgain(entry.skuId) && takeSame(freeInRows, entry)) return false;
    return isExtra(entry) || !others.has(entry.skuId);
  });
}

function isFree(option: PaymentPageOptionData, bundle: readonly BundleEntry[], entry: BundleEntry): boolean {
  return isDefaultFree(entry) || isListedAsFree(option, bundle, entry) || hasAdditionDiscount(entry);
}

function isDefaultFree(entry: BundleEntry): boolean {
  return DEFAULT_FREE_SKU_IDS.includes(skuIdOf(entry));
}

function isListedAsFree(option: PaymentPageOptionData, bundle: readonly BundleEntry[], entry: BundleEntry): boolean {
  const skuId = skuIdOf(entry);
  const upToEntry = bundle.slice(0, bundle.indexOf(entry) + 1);
  const place = upToEntry.filter((other) => skuIdOf(other) === skuId).length;
  return getFreeSkusForBuyAll(option).some(({ sku, index }) => sku === skuId && index === place);
}

// What is shown

export function resolveSkuItems(bundle: readonly PaymentPageBundleData[]): SkuAssetResolveData[] {
  return bundle.flatMap((entry) => {
    if (entry.skuData) entry.skuData.coinsSalePercentage = entry.coinsSalePercentage;
    const items = SkuHandler.getByArray([entry], IconSize.Small, SKU_PIPELINE, false);
    for (const item of items) bundleEntryOfItem.set(item, entry);
    return items;
  });
}

/**
 * A text that is the same for two options when the player sees the same rewards. Status points are among them, and
 * follow from the price.
 */
export function looksOf(option: PaymentPageOptionData, entries = option.bundle): string {
  const points: SkuAssetResolveData[] = [];
  appendVyqSkuItem(option, points);
  const looks = entries.map((entry) => [keyOf(entry), entry.coinsSalePercentage]);
  return JSON.stringify([looks, points.map(({ amount }) => amount)]);
}

/** Lets the shown coins count to the amounts at the path `dataField` of their bundle entries, in `time` seconds. */
export function updateCoinsItems(rewards: readonly RewardItem[], dataField: string, time: number) {
  for (const reward of rewards) {
    const entry = reward.data && isCoins(reward.data) && bundleEntryOfItem.get(reward.data);
    const amount = entry && CCommon.GetValueByPath(entry, dataField);
    if (amount) reward.updateItemText(Number(amount), time);
  }
}

/** Where flights to the value of a reward end; [0, 0] when it has none. */
export function rewardValueGlobalPosition(reward: RewardItem | null | undefined): Vector {
  const layers = REWARD_VALUE_LAYERS.map((name) => reward?.resource?.FirstLayer(name));
  const layer = layers.find(Boolean);
  const label = layer && AELayerSource.GetBMFontLabel(layer);
  return label?.GetGlobalFromLocalCoord([0, 0]) ?? [0, 0];
}

export function toCells(items: readonly SkuAssetResolveData[]): PromoCell[] {
  return items.map((item) => ({ kind: "item", item }));
}

/** The first `badgeIndex` items, and a badge for all others. */
export function toCellsWithBadge(items: readonly SkuAssetResolveData[], badgeIndex: number): PromoCell[] {
  return [...toCells(items.slice(0, badgeIndex)), { kind: "badge", overflow: items.slice(badgeIndex) }];
}

export function formatPrice(price: number): string {
  return `$ ${price.toFixed(2)}`;
}

/** The path of a file that lies beside that of the scene. */
export function siblingAssetPath(scenePath: string, fileName: string): string {
  return scenePath.slice(0, scenePath.lastIndexOf("/") + 1) + fileName;
}
