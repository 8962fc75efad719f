import type { InboxSku } from "#Common/SkuDelegates/inboxTypes";

/** What is in an envelope. Which entries there are depends on its kind. */
export interface EnvelopeBody {
  /** The keys of the envelope's art packs, by names such as "statsAssetKey". */
  assetKeys?: Record<string, string>;
  kez_description?: { cost?: number };
  /** In gifts. */
  skuList?: InboxSku[];
  /** In gifts and requests of friends. */
  bodyType?: "FACEBOOK_GIFT" | "FACEBOOK_REQUEST";
  sku?: InboxSku;
  /** In game previews. */
  gameId?: number;
  /** In store coupons. */
  code?: string;
  type?: unknown;
  skuId?: number;
  couponId?: number;
  pageTypeId?: number;
  /** In deep links. */
  deeplink?: string;
  additionalData?: { link?: string; title?: string; screenIndex?: number };
  /** The reward for a connected account. */
  coinsAmount?: number;
}

/** The notice of new mail that the top panel shows. */
export interface NotificationRecord {
  message?: string;
  backgroundURL?: string;
  leftIconURL?: string;
}

/** An envelope as the inbox service describes it. */
export interface EnvelopeRecord {
  envelopeId: string;
  /** One of `InboxItemType`. */
  type: number;
  /** When the envelope expires, in seconds of server time; undefined if it never does. */
  expiresAt?: number;
  /** True if the client claims the envelope by itself, without a card. */
  autoOpen?: boolean;
  createdAt?: number;
  message?: string;
  retentionMessage?: string;
  /** The text of the countdown, with "{timer}" in place of the time left. */
  expirationLabel?: string;
  status?: number;
  autoClaim?: boolean;
  isFBKEZGift?: boolean;
  assets?: { backgroundURL?: string; leftIconURL?: string; middleIconURL?: string; buttonURL?: string };
  notification?: NotificationRecord;
  body?: EnvelopeBody;
}

export interface HeaderRecord {
  /** The art pack with the name, the icons and the look of the group; empty for none. */
  assetKey: string;
  /** False if the cards of the group stand in the list without a header. */
  visible: boolean;
  supportedCollectAll: boolean;
}

export interface GroupRecord {
  id: string;
  header: HeaderRecord;
  envelopes: EnvelopeRecord[];
}
