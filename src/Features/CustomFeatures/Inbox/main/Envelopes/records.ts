import type { InboxSku } from "#Common/SkuDelegates/inboxTypes";

/** The load of an envelope. Which entries there are depends on its kind. */
export interface EnvelopeBody {
  /** Art packs by names of the envelope's own. */
  assetKeys?: Record<string, string>;
  kez_description?: { cost?: number };
  /** Gifts. */
  skuList?: InboxSku[];
  /** Gifts and requests of friends. */
  bodyType?: "FACEBOOK_GIFT" | "FACEBOOK_REQUEST";
  sku?: InboxSku;
  /** Game previews. */
  gameId?: number;
  /** Store coupons. */
  code?: string;
  type?: unknown;
  skuId?: number;
  couponId?: number;
  pageTypeId?: number;
  /** Deep links. */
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
  /** In server time; without it the envelope stays. */
  expiresAt?: number;
  /** It is claimed without the player. */
  autoOpen?: boolean;
  createdAt?: number;
  message?: string;
  retentionMessage?: string;
  /** The text around "{timer}". */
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
  /** False leaves the cards of the group in the list itself. */
  visible: boolean;
  supportedCollectAll: boolean;
}

export interface GroupRecord {
  id: string;
  header: HeaderRecord;
  envelopes: EnvelopeRecord[];
}
