import { publish } from "#CorvelFramework/Utils/kept";

declare module "#engine/globalObjects" {
  interface Exports {
    SC_FEATURE_NAME?: string;
    secondCurrencyProtocolCode?: Readonly<Record<string, number>>;
  }
}

/** The gems feature, as a receiver of feature messages. */
export const SC_FEATURE_NAME = "secondCurrency";

/** In seconds: how long gems fly, unless a sender says otherwise. */
export const SC_GEMS_FLIGHT_DURATION = 1.25;

/** Commands to the gems feature, and to the features that serve the other currencies. */
export const secondCurrencyProtocolCode = Object.freeze({
  NONE: 0,
  OPEN_GEMSHOP: 1,
  UPDATE_BALANCE: 2,
  /** Sent to all features. The message is this number itself, not a record with a `command`. */
  CLOSE_GEMSHOP: 3,
  SHOW_BALANCE: 4,
  REMOVE_BALANCE: 5,
  UPDATE_BALANCE_WITH_SHOOTING: 6,
  DISABLE_NEXT_SC_PSP_POPUP: 7,
  SHOW_VIP_NOTIFICATION: 8,
});

publish("SC_FEATURE_NAME", SC_FEATURE_NAME);
publish("secondCurrencyProtocolCode", secondCurrencyProtocolCode);
