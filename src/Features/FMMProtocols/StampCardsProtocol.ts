export const STAMP_CARD_FEATURE_ID = "StampCards";

export const StampCardsProtocolCode = Object.freeze({
  NONE: 0,
  BOZZLET_INITIALIZED: 1,
  BOZZLET_IS_READY: 2,
  RETURN_BOZZLET_BALL_AMOUNT: 3,
  REQUEST_CURRENT_STATE: 4,
});

/** Messages that the stamp cards send to all features. */
export const StampCardsProtocolSendCode = Object.freeze({
  NONE: 0,
  WIDGET_CREATED: 100,
  MAINSCREEN_CREATED: 101,
  MAINSCREEN_SHOWN: 102,
});

/** The names of the stamps by their numbers. */
export const StampTypes: Readonly<Record<number, string>> = Object.freeze({ 1: "basic", 2: "extra", 3: "black" });
