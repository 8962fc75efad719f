/** How often the player can buy one option of an offer. */
export interface PageOptionRestriction {
  optionId: number;
  maxPurchaseCount: number;
  currentPurchaseCount: number;
  offerClosingOption: unknown;
}

/** A personal offer as the offers service sends it: a payment page from which the player can buy for some time. */
export interface OfferRecord {
  offerId: string;
  /** The screen that shows the offer, by its number in the engine's `eKezActiveOfferTypeId`. */
  offerTypeId?: number;
  /** What brings the offer: 61 for that of the store, 69 for better options, `InboxOffer` for those in the inbox. */
  triggerId?: number;
  /** The page to buy from. The offer isn't shown until it has loaded. */
  paymentPageId?: number;
  /** The offer's art is the pack `Offers_{templateId}`. */
  templateId?: number;
  /** Seconds until the offer ends. Without them, a new offer counts as over. */
  timeToFinishInSec?: number;
  /** How often the player can buy the offer; 0 sets no limit. The store doesn't show an offer without this number. */
  maxPurchaseCount?: number;
  /** How often the player has bought the offer; 0 if missing. */
  currentPurchaseCount?: number;
  /** True when nothing is left of an offer that brings a new page after each purchase. */
  isSoldOut?: boolean;
  /** Whether the player may cancel the offer. */
  takeOrLeave?: boolean;
  // Only for reports and for modules:
  offerPriority?: number;
  supportedTriggerIds?: number[];
  paymentPageSegmentId?: number;
  activeOptionId?: number;
  activeOptionEnableTs?: number;
  viewCount?: number;
  groupPurchasesLeft?: any;
  pageOptionsRestrictions?: PageOptionRestriction[];
}

/** The offer that the store shows beside the coins: one with the trigger 61, of any type. */
export interface TlpoRecord extends OfferRecord {
  triggerId: number;
  paymentPageId: number;
  /** The id of the offer's template, for reports. The store looks for it under this name, odd spelling included. */
  offerPrioriry?: number;
}
