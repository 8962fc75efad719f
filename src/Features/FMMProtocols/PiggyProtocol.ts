/** The piggy bank, as a receiver of feature messages. */
export const PIGGY_PROTOCOL_FEATURE_ID = "Piggy";

export const PiggyProtocolCode = Object.freeze({ NONE: 0, WIDGET_PROMO_SHOW: 1, WIDGET_PROMO_HIDE: 2 });
