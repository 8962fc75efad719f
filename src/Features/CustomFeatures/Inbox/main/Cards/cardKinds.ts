import {
  InboxItemAchievementFbConnectMiddleIconCapability,
  InboxItemAchievementLumbrixMiddleIconCapability,
  InboxItemAchievementPushLeftIconCapability,
  InboxItemAchievementRateUsMiddleIconCapability,
} from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/achievementArt";
import { InboxItemAchievementFbConnectActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/InboxItemAchievementFbConnectActionButtonCapability";
import { InboxItemAchievementLumbrixActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/InboxItemAchievementLumbrixActionButtonCapability";
import { InboxItemAchievementPushActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/InboxItemAchievementPushActionButtonCapability";
import { InboxItemAchievementRateUsActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/InboxItemAchievementRateUsActionButtonCapability";
import {
  InboxItemCouponBackgroundCapability,
  InboxItemCouponLeftIconCapability,
  InboxItemCouponMiddleIconCapability,
  InboxItemCouponTextsCapability,
} from "#Features/CustomFeatures/Inbox/main/Cards/Coupon/couponArt";
import { InboxItemCouponActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Coupon/InboxItemCouponActionButtonCapability";
import { InboxItemDeeplinkActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Deeplink/InboxItemDeeplinkActionButtonCapability";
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
import { InboxItemFacebookGiftActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Friends/InboxItemFacebookGiftActionButtonCapability";
import { InboxItemFacebookLeftIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Friends/InboxItemFacebookLeftIconCapability";
import { InboxItemFacebookRequestActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Friends/InboxItemFacebookRequestActionButtonCapability";
import { InboxItemFacebookRequestMiddleIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Friends/InboxItemFacebookRequestMiddleIconCapability";
import { InboxItemGiftActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Gift/InboxItemGiftActionButtonCapability";
import { InboxItemGiftDiscardCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Gift/InboxItemGiftDiscardCapability";
import { InboxItemGiftMiddleIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Gift/InboxItemGiftMiddleIconCapability";
import { InboxItemGiftTextsCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Gift/InboxItemGiftTextsCapability";
import type { CapabilityClass, InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemAutomationCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemAutomationCapability";
import { InboxItemDiscardCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemDiscardCapability";
import { InboxItemEnvelopeBackgroundCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeBackgroundCapability";
import { InboxItemEnvelopeImpressionCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeImpressionCapability";
import { InboxItemEnvelopeLeftIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeLeftIconCapability";
import { InboxItemEnvelopeTextsCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeTextsCapability";
import { InboxItemEnvelopeTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeTimerCapability";
import { InboxItemLockCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemLockCapability";
import { InboxItemOffer } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemOffer";
import { InboxItemRemovingCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemRemovingCapability";
import { InboxItemMessageActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Message/InboxItemMessageActionButtonCapability";
import { InboxItemMessageMiddleIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Message/InboxItemMessageMiddleIconCapability";
import { InboxItemMessageTextsCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Message/InboxItemMessageTextsCapability";
import { InboxItemOfferActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferActionButtonCapability";
import { InboxItemOfferBackgroundCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferBackgroundCapability";
import { InboxItemOfferBuyCounterCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferBuyCounterCapability";
import { InboxItemOfferInfoButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferInfoButtonCapability";
import { InboxItemOfferMessageCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferMessageCapability";
import { InboxItemOfferSkusCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferSkusCapability";
import { InboxItemOfferTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferTimerCapability";
import { InboxItemOfferVyqCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferVyqCapability";
import { InboxItemSneakPeekActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/SneakPeek/InboxItemSneakPeekActionButtonCapability";
import { InboxItemSneakPeekMiddleIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/SneakPeek/InboxItemSneakPeekMiddleIconCapability";
import {
  InboxItemSneakPeekBackgroundCapability,
  InboxItemSneakPeekLeftIconCapability,
} from "#Features/CustomFeatures/Inbox/main/Cards/SneakPeek/sneakPeekArt";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

export type CardClass = (new (envelope: JEnvelope) => InboxItem) & { type: number };

/** Lists the capabilities of a card that the player may throw away: `own`, between those that all such cards have. */
const usual = (card: CardClass, ...own: CapabilityClass[]): [CardClass, CapabilityClass[]] => [
  card,
  [
    InboxItemDiscardCapability,
    InboxItemRemovingCapability,
    InboxItemLockCapability,
    ...own,
    InboxItemEnvelopeImpressionCapability,
    InboxItemAutomationCapability,
  ],
];

/** What each kind of card shows and does. A card calls its capabilities in this order. */
export const cardKinds: [CardClass, CapabilityClass[]][] = [
  [
    InboxItemGift,
    [
      InboxItemRemovingCapability,
      InboxItemGiftTextsCapability,
      InboxItemLockCapability,
      InboxItemGiftMiddleIconCapability,
      InboxItemGiftActionButtonCapability,
      InboxItemGiftDiscardCapability,
      InboxItemEnvelopeTimerCapability,
      InboxItemEnvelopeLeftIconCapability,
      InboxItemEnvelopeBackgroundCapability,
      InboxItemEnvelopeImpressionCapability,
      InboxItemAutomationCapability,
    ],
  ],
  [
    InboxItemOffer,
    [
      InboxItemOfferSkusCapability,
      InboxItemOfferVyqCapability,
      InboxItemOfferBackgroundCapability,
      InboxItemOfferActionButtonCapability,
      InboxItemOfferInfoButtonCapability,
      InboxItemOfferTimerCapability,
      InboxItemOfferBuyCounterCapability,
      InboxItemOfferMessageCapability,
      InboxItemRemovingCapability,
      InboxItemLockCapability,
      InboxItemAutomationCapability,
    ],
  ],
  [
    InboxItemMessage,
    [
      InboxItemDiscardCapability,
      InboxItemMessageActionButtonCapability,
      InboxItemRemovingCapability,
      InboxItemLockCapability,
      InboxItemEnvelopeTimerCapability,
      InboxItemEnvelopeLeftIconCapability,
      InboxItemMessageMiddleIconCapability,
      InboxItemMessageTextsCapability,
      InboxItemEnvelopeBackgroundCapability,
      InboxItemEnvelopeImpressionCapability,
      InboxItemAutomationCapability,
    ],
  ],
  usual(
    InboxItemSneakPeek,
    InboxItemEnvelopeTimerCapability,
    InboxItemEnvelopeTextsCapability,
    InboxItemSneakPeekBackgroundCapability,
    InboxItemSneakPeekActionButtonCapability,
    InboxItemSneakPeekLeftIconCapability,
    InboxItemSneakPeekMiddleIconCapability,
  ),
  usual(
    InboxItemCoupon,
    InboxItemCouponTextsCapability,
    InboxItemEnvelopeTimerCapability,
    InboxItemCouponBackgroundCapability,
    InboxItemCouponLeftIconCapability,
    InboxItemCouponActionButtonCapability,
    InboxItemCouponMiddleIconCapability,
  ),
  usual(
    InboxItemRateUs,
    InboxItemEnvelopeTimerCapability,
    InboxItemEnvelopeTextsCapability,
    InboxItemEnvelopeLeftIconCapability,
    InboxItemEnvelopeBackgroundCapability,
    InboxItemAchievementRateUsActionButtonCapability,
    InboxItemAchievementRateUsMiddleIconCapability,
  ),
  usual(
    InboxItemFbConnect,
    InboxItemEnvelopeTimerCapability,
    InboxItemEnvelopeTextsCapability,
    InboxItemEnvelopeLeftIconCapability,
    InboxItemEnvelopeBackgroundCapability,
    InboxItemAchievementFbConnectMiddleIconCapability,
    InboxItemAchievementFbConnectActionButtonCapability,
  ),
  usual(
    InboxItemEnablePush,
    InboxItemEnvelopeTimerCapability,
    InboxItemEnvelopeTextsCapability,
    InboxItemGiftMiddleIconCapability,
    InboxItemAchievementPushActionButtonCapability,
    InboxItemAchievementPushLeftIconCapability,
    InboxItemEnvelopeBackgroundCapability,
  ),
  usual(
    InboxItemFBGift,
    InboxItemFacebookGiftActionButtonCapability,
    InboxItemEnvelopeTextsCapability,
    InboxItemEnvelopeBackgroundCapability,
    InboxItemGiftMiddleIconCapability,
    InboxItemFacebookLeftIconCapability,
    InboxItemEnvelopeTimerCapability,
  ),
  usual(
    InboxItemFBRequest,
    InboxItemFacebookRequestActionButtonCapability,
    InboxItemEnvelopeTextsCapability,
    InboxItemEnvelopeBackgroundCapability,
    InboxItemFacebookLeftIconCapability,
    InboxItemEnvelopeTimerCapability,
    InboxItemFacebookRequestMiddleIconCapability,
  ),
  usual(
    InboxItemDeeplink,
    InboxItemEnvelopeTimerCapability,
    InboxItemEnvelopeBackgroundCapability,
    InboxItemEnvelopeLeftIconCapability,
    InboxItemMessageTextsCapability,
    InboxItemMessageMiddleIconCapability,
    InboxItemDeeplinkActionButtonCapability,
  ),
  usual(
    InboxItemLumbrix,
    InboxItemEnvelopeTimerCapability,
    InboxItemEnvelopeTextsCapability,
    InboxItemEnvelopeLeftIconCapability,
    InboxItemEnvelopeBackgroundCapability,
    InboxItemAchievementLumbrixMiddleIconCapability,
    InboxItemAchievementLumbrixActionButtonCapability,
  ),
];
