import {
  InboxItemCoupon,
  InboxItemDeeplink,
  InboxItemEnablePush,
  InboxItemFBGift,
  InboxItemFBRequest,
  InboxItemFbConnect,
  InboxItemGift,
  InboxItemLumbrix,
  InboxItemMessage,
  InboxItemRateUs,
  InboxItemSneakPeek,
} from "#Features/CustomFeatures/Inbox/main/Cards/envelopeCards";
import type { CapabilityClass, InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemLockCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemLockCapability";
import { InboxItemOffer } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemOffer";
import { InboxItemRemovingCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemRemovingCapability";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

export type CardClass = (new (envelope: JEnvelope) => InboxItem) & { type: number };

/** What each kind of card shows and does. A card calls its capabilities in this order. */
export const cardKinds: [CardClass, CapabilityClass[]][] = [
  [InboxItemGift, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemOffer, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemMessage, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemSneakPeek, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemCoupon, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemRateUs, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemFbConnect, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemEnablePush, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemFBGift, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemFBRequest, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemDeeplink, [InboxItemRemovingCapability, InboxItemLockCapability]],
  [InboxItemLumbrix, [InboxItemRemovingCapability, InboxItemLockCapability]],
];
