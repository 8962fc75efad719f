/** Under this name the inbox takes messages, with one of the commands below. */
export const InboxFeatureName = "Inbox";

export const InboxCommandType = {
  OPEN_POPUP: 0,
  CLEAR_ITEMS_CHEAT: 1,
  REFRESH_ENVELOPES: 2,
  RESET_FLAGS_TO_DEFAULT: 3,
} as const;

/** What an envelope is. The servers send the numbers; the delegates of the SKUs know other kinds, by text. */
export const InboxItemType = {
  OFFER: 0,
  GIFT: 1,
  MESSAGE: 2,
  DEEPLINK: 3,
  SNEAK_PEEK: 4,
  FB_GIFT: 5,
  FB_REQUEST: 6,
  FB_CONNECT: 7,
  RATE_US: 8,
  ENABLE_PUSH_NOTIFICATION: 9,
  STORE_COUPON: 10,
  LUMBRIX: 11,
} as const;

/** How far an envelope has come, for the reports on it. */
export const EnvelopeState = {
  eReceived: 0,
  eImpression: 1,
  eClaimed: 2,
  eDeleted: 3,
  eInitialized: 4,
  eInitFailed: 5,
  eFailedToClaim: 6,
  eFailedToDelete: 7,
} as const;

export const EnvelopeStatus = { eNone: 0, ePending: 1, eDeleted: 2, enInProgress: 3 } as const;

/** The pictures of a card by their names in an art pack. */
export const ExternalAssetType = {
  LeftIcon: "LeftIconImage",
  Background: "BackgroundImage",
  MiddleIcon: "MiddleIconImage",
  ButtonImage: "ButtonImage",
} as const;

/** The type of an item in an art pack that is one picture. */
export const PACKED_PICTURE = 2;

/** Which notice of new mail comes first. */
export const InboxNotificationPriority = { none: 0, message: 1, offer: 2 } as const;

/** Any other status in the answer to a claim is a failure. */
export const GiftRewardStatus = Object.freeze({ REWARDED: "REWARDED" } as const);

export const eErrorCode = { eEC_AlreadyApplied: 12 } as const;

/** Where a purchase comes from that starts with a deep link. */
export const eTransactionOrigin = { eTO_inbox: 10 } as const;

/** Where a purchase comes from that a store coupon leads to. */
export const eTO_transaction_coupon_gift = 11;

export const INBOX_ASSETS_FOLDER = "Data/Graphics/PopUps/Inbox";

export const OFFERS_GROUP_ID = "offers";

/** Stands for the missing list of a gift: nobody delivers this SKU, so the gift stays hidden. */
export const INVALID_SKU_LIST: number[] = [-1];

/** Beside each cached picture lies a file with this ending, which holds the time of its last use. */
export const ENVELOPE_TIMEFILE_EXT = ".time";
export const ENVELOPE_TIMEFILE_EXT_SIZE = 5;

/** How long an unused picture stays. */
export const DEF_LIMIT_DAYS = 21;

/** The pictures that envelopes may have, in the order in which they are looked for. */
export const SUPPORTED_EXTENSIONS = [".jpg", ".jpeg", ".png", ".webp"] as const;
