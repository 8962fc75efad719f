/** The store's id on the feature message bus, and the name of its icons among the marketing resources. */
export const FEATURE_NAME = "Cashier";

/** The art that comes with the client; the store shows it while its own has not been downloaded. */
export const DEFAULT_ASSETS_PATH = "Data/Graphics/PopUps/Cashier2022/";

/** The store's states as automated tests name them, by their value. */
export const STATE_NAMES: readonly string[] = ["not_active", "initialization", "active", "disabled"];

// What the tracking records say

export const ComponentId = Object.freeze({ CashierTab: 1, Offer: 2, ExitButton: 3, InfoButton: 4 });

export const ActionId = Object.freeze({
  OpenCashier: 1,
  ScrollCashier: 2,
  PurchaseFailed: 3,
  CloseCashier: 4,
  ClickInCashier: 5,
  PurchaseCancelled: 6,
  Purchase: 7,
  ClickInCashierTlpo: 8,
  PurchaseCancelledTlpo: 9,
  PurchaseFailedTlpo: 10,
});

/** What an activated coupon gives; `KivCash` lowers the price of options. */
export const CouponTypeId = Object.freeze({ Coins: 1, KivCash: 2, Album: 3, Gems: 4 });

// Platforms, by their web platform id

export const KIVCOM_PLATFORM_IDS: readonly number[] = [18, 20, 21];

// Personal offers

/** The trigger of the offer for a limited time, whose page stands in the page cache under the same number. */
export const TLPO_TRIGGER_ID = 61;
/** The trigger of offers of something better than what the player is about to buy. */
export const UPSELL_TRIGGER_ID = 69;

// The screen

/** The numbers of the items in the bar of icons at the bottom of the screen. */
export const eBottomIconsNumber = Object.freeze({ Vyq: 1, Vip: 2, Vesprit: 3, Coupon: 4, KivTop: 5 });
/** How often a tooltip of these icons opens by itself on one device. */
export const TOOLTIP_AUTO_SHOW_COUNT = 3;

/** Large and small options in the strip: the numbers of their templates, and the names of their sizes. */
export const BIG_DENOM_NUMBER = 1;
export const SMALL_DENOM_NUMBER = 2;
export const BIG_DENOM_SIZE_NAME = "big";
export const SMALL_DENOM_SIZE_NAME = "small";

/** Seconds that the strip takes to move to its start, and how much it shows there of the next option. */
export const SCROLL_MOVEMENT_DURATION = 1;
export const OFFSET_TO_EDGE_OF_NEXT_DENOM = 30;

/**
 * The line through an old value is as long as its text, up to so many characters: the first is for the amount of a
 * reward, the second for coins, gems and prices.
 */
export const MAX_CROSSED_OUT_SYMBOLS = 6;
export const MAX_CUTTING_OUT_SYMBOLS = 19;
/** The number of the layout item that shows the new amount beside the old one. */
export const ADDED_DBOX_INDEX = 100;

/** The countdown of the time-limited offer turns red when so many seconds are left. */
export const TIMER_RED_COLOR_THRESHOLD = 30;

// Settings on the device

/** Whether the status icon has shown its lightning for the boost that runs. */
export const CONFIG_NAME = "brimsey_shop_status_boost_lightning";
/** How often the tooltips of the bottom icons have opened by themselves. */
export const TOOLTIP_CONFIG_NAME = "cashier_vip_tooltip";
export const KIVCOM_TOOLTIP_CONFIG_NAME = "cashier_kivcom_tooltip";
/** The id of the coupon that the player has claimed in the inbox since the store was last open. */
export const CLAIMED_COUPON_CONFIG_NAME = "ClaimedKezCouponId";
