/** The name under which the inbox gets messages from other features, each with one of the commands below. */
export const InboxFeatureName = "Inbox";

export const InboxCommandType = {
  OPEN_POPUP: 0,
  CLEAR_ITEMS_CHEAT: 1,
  REFRESH_ENVELOPES: 2,
  RESET_FLAGS_TO_DEFAULT: 3,
} as const;

/** The kinds of envelopes, as the servers number them. Delegates of SKUs have another `InboxItemType`, with texts. */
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

/** The names of a card's pictures in an art pack. */
export const ExternalAssetType = {
  LeftIcon: "LeftIconImage",
  Background: "BackgroundImage",
  MiddleIcon: "MiddleIconImage",
  ButtonImage: "ButtonImage",
} as const;

/** The type of those items in an art pack that are single pictures. */
export const PACKED_PICTURE = 2;

/** How important a notice of new mail is: of several, the one with the highest number is shown. */
export const InboxNotificationPriority = { none: 0, message: 1, offer: 2 } as const;

/** Any other status in the answer to a claim is a failure. */
export const GiftRewardStatus = Object.freeze({ REWARDED: "REWARDED" } as const);

export const eErrorCode = { eEC_AlreadyApplied: 12 } as const;

/** The origin of a purchase to which a deep link of the inbox has led. */
export const eTransactionOrigin = { eTO_inbox: 10 } as const;

/** The origin of a purchase to which a store coupon has led. */
export const eTO_transaction_coupon_gift = 11;

export const INBOX_ASSETS_FOLDER = "Data/Graphics/PopUps/Inbox";

export const OFFERS_GROUP_ID = "offers";

/** Stands for the missing list of a gift: nobody delivers this SKU, so the gift stays hidden. */
export const INVALID_SKU_LIST: number[] = [-1];

/** Beside each cached picture lies a file with this ending, which holds the time of its last use. */
export const ENVELOPE_TIMEFILE_EXT = ".time";
export const ENVELOPE_TIMEFILE_EXT_SIZE = 5;

/** After how many days an unused picture is deleted. */
export const DEF_LIMIT_DAYS = 21;

/** The endings of pictures that envelopes may have, in the order in which such files are looked for. */
export const SUPPORTED_EXTENSIONS = [".jpg", ".jpeg", ".png", ".webp"] as const;
