import { AlbumServer } from "../album/AlbumServer";
import { callClient } from "../callClient";
import { InboxServer } from "../inbox/InboxServer";
import { MainScreen } from "../lobby/MainScreen";
import { PlayerAccount } from "../player/PlayerAccount";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";
import { COINS, Currencies } from "./Currencies";
import { StorefrontServer } from "./StorefrontServer";
import { detailsOf, grantedItems, type Item, type Offer, type Transaction } from "./transaction";

const CONFIRMATION = "PurchaseConfirmationManager";
export const FREE_SPINS = 1600010;
const isForInbox = ({ data }: Item) => data?.deliveryTypeId === 2;

/**
 * Gives the player what a paid offer brings. Reports the purchase to the personal offer behind it, the marketing
 * handlers and the open game.
 */
export function deliver(world: World, offer: Offer, transaction: Transaction, kezOfferId = "") {
  const items = grantedItems(offer, transaction).filter(({ skuId }) => skuId);
  for (const item of items.filter(isForInbox)) world.get(InboxServer).receive(item);
  const instant = items.filter((item) => !isForInbox(item));
  for (const item of instant) world.get(Currencies).receive(item);
  // However many items with free spins there are, one machine opens.
  if (instant.some(({ skuId }) => skuId === FREE_SPINS)) world.get(SlotMachines).boughtRewards++;
  const actionIds = world.get(StorefrontServer).actions;
  const own = instant.flatMap(({ skuId, data }) => (actionIds.has(skuId) ? { id: actionIds.get(skuId), data } : []));
  const added = [...own, ...instant.flatMap((item) => world.get(AlbumServer).sell(item))];
  if (added.length) transaction.actions = [...(transaction.actions ?? []), ...added];
  const { actions } = transaction;
  if (kezOfferId) {
    world.get(StorefrontServer).countPurchase(kezOfferId);
    callClient(world, "OfferService", "processPurchase", kezOfferId);
  }
  if (actions) callClient(world, "FeaturesMMTools", "ParsePurchaseActions", JSON.stringify(actions));
  world.get(SlotMachines).game?.call("ParsePurchaseResponseInternal", JSON.stringify(transaction));
}

/** Has the client show what was bought; returns whether it has a popup for the currency of the offer. */
export function confirm(world: World, offer: Offer, transaction: Transaction): boolean {
  return Boolean(callClient(world, CONFIRMATION, "ShowPurchaseConfirmationPopup", ...texts(offer, transaction)));
}

/** Begins what follows on a purchase, such as free spins, at once: no popup shows what was bought. */
export function followUp(world: World, offer: Offer, transaction: Transaction) {
  if (!callClient(world, CONFIRMATION, "isRunFlowAfterPurchaseAvailableInternal")) return;
  callClient(world, CONFIRMATION, "runAfterPurchaseFlowInternal", ...texts(offer, transaction));
}

/** Credits the coins and gems of a purchase, since no screen is left that could fly them to their balances. */
export function showBalances(world: World, offer: Offer, transaction: Transaction) {
  const player = world.get(PlayerAccount);
  for (const item of grantedItems(offer, transaction).filter((each) => !isForInbox(each))) {
    if (item.skuId === COINS) player.addCoins(item.data?.amount ?? 0);
    else world.get(Currencies).show(item);
  }
  world.get(MainScreen).showBalance(player.balance);
}

const texts = (offer: Offer, transaction: Transaction) =>
  [JSON.stringify(offer), JSON.stringify(detailsOf(transaction))] as const;
