/** The store, as a receiver of feature messages. */
export const CASHIER_PROTOCOL_FEATURE_ID = "Cashier";

/** Commands to the store. */
export const CashierProtocolCode = Object.freeze({
  NONE: 0,
  ACTIVE: 1,
  GEMS_ACTIVE: 2,
  OPEN_GEMS_TAB_CASHIER: 3,
  OPEN_COINS_TAB_CASHIER: 4,
  /** Sent to the feature that had the store opened, once the store has closed. */
  CLOSE_CASHIER: 5,
  /** Queues a function that runs when the store has opened. */
  ADD_FUNCTION_ON_SHOW_CASHIER: 6,
});

/** Messages that the store sends to all features. */
export const CashierProtocolSendCode = Object.freeze({
  NONE: 0,
  CASHIER_OPENED: 100,
  TAB_CHANGED: 101,
  CASHIER_CLOSED: 102,
});

/** The tabs of the store that its messages name. */
export const CashierTabs = Object.freeze({ NONE: 0, COINS: 1, GEMS: 2 });
