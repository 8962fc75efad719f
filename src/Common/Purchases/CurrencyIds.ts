/** Real money, paid in the platform store. */
export const CURRENCY_ID_COINS = 104;
/** Gems, the second currency. */
export const CURRENCY_ID_CRYSTALS = 10000;
export const CURRENCY_ID_FREE = 10001;
/** Tokens of the subscription programme. */
export const CURRENCY_ID_ZYPHOR = 10002;
/** Earned by watching ads. */
export const CURRENCY_ID_FREE_AD_CURRENCY = 10003;
