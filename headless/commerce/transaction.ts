import { callClient } from "../clientEntry";
import type { World } from "../World";
import { StorefrontServer } from "./StorefrontServer";

/** One item of a bundle, as far as the engine reads it. */
interface BundleItem {
  skuId?: number;
  latestSkuState?: { skuId: number; data?: { amount?: number } };
}

/** One option of a payment page, as far as the engine reads it. */
export interface Offer {
  currencyId?: number;
  cost?: number;
  bundle?: BundleItem[];
}

export interface SkuDetail {
  skuId: number;
  rewarded: boolean;
  rewardResult: unknown;
}

/** What the servers answer to a purchase that went through. */
export interface Transaction {
  /** What games and features must do for the bought items. */
  actions?: unknown[];
  result: {
    transactionInfo: {
      transactionTicket: string;
      transactionDetails: { skuDetails: SkuDetail[]; bundleDetails: Record<string, unknown> };
    };
  };
}

export const stateOf = (item: BundleItem) => item.latestSkuState ?? { skuId: item.skuId ?? 0 };

/** Everything in the bundle is granted, unless other details are given. */
export function transactionOf(
  offer: Offer,
  ticket: string,
  { skuDetails, actions }: { skuDetails?: SkuDetail[]; actions?: unknown[] },
): Transaction {
  const states = (offer.bundle ?? []).map(stateOf);
  const granted = states.map(({ skuId }) => ({ skuId, rewarded: true, rewardResult: {} }));
  const bundleDetails = Object.fromEntries(states.map((state) => [state.skuId, state]));
  const transactionDetails = { skuDetails: skuDetails ?? granted, bundleDetails };
  return {
    result: { transactionInfo: { transactionTicket: ticket, transactionDetails } },
    ...(actions && { actions }),
  };
}

/** Hands a finished purchase to the personal offer behind it, to the marketing handlers and to the game that is open. */
export function deliver(world: World, transaction: Transaction, kezOfferId = "") {
  const { actions } = transaction;
  if (kezOfferId) {
    world.get(StorefrontServer).countPurchase(kezOfferId);
    callClient(world, "OfferService", "processPurchase", kezOfferId);
  }
  if (actions) callClient(world, "FeaturesMMTools", "ParsePurchaseActions", JSON.stringify(actions));
  const text = JSON.stringify(transaction);
  for (const node of [...world.root.scenes.descendants()]) node.call("ParsePurchaseResponseInternal", text);
}
