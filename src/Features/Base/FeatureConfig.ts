/*
 * Connects each in-game currency with the feature that serves it, and translates the engine's
 * protocol codes into that feature's own.
 */
import {
  CURRENCY_ID_CRYSTALS,
  CURRENCY_ID_FREE,
  CURRENCY_ID_FREE_AD_CURRENCY,
  CURRENCY_ID_ZYPHOR,
} from "#Common/Purchases/CurrencyIds";
import { CurrencyManager } from "#Common/Purchases/CurrencyManager";
import { engine } from "#engine";
import { SC_FEATURE_NAME, secondCurrencyProtocolCode } from "#Features/FMMProtocols/SecondCurrencyProtocol";

/** Registrations for all features together, made as the client starts. */
export class FeatureConfig {
  /** Tells the engine which feature serves each in-game currency; called once at start-up. */
  static RegisterFeatureItems() {
    engine.LOG("register currency feature items");
    const { eBalanceUpdate, eOpenGameShop } = engine.ECurrencyManagerProtocolCodeLocation;
    const { UPDATE_BALANCE, OPEN_GEMSHOP } = secondCurrencyProtocolCode;
    // Keys are the engine's codes and values the feature's. `as number` keeps the value type wide
    // enough for the second code below.
    const balance = new Map([[eBalanceUpdate, UPDATE_BALANCE as number]]);
    // A new map, so `balance` stays without the shop. Currencies registered with `balance` have no
    // code for opening one.
    const balanceAndShop = new Map([...balance, [eOpenGameShop, OPEN_GEMSHOP]]);

    // Two currencies share each map, so a change for one of them needs a map of its own.
    CurrencyManager.AddFeatureItem(CURRENCY_ID_CRYSTALS, "Gem", SC_FEATURE_NAME, balanceAndShop);
    CurrencyManager.AddFeatureItem(CURRENCY_ID_FREE, "Free", "freeCurrency", balanceAndShop);
    CurrencyManager.AddFeatureItem(CURRENCY_ID_ZYPHOR, "ZPH", "Zyphor Tokens", balance);
    CurrencyManager.AddFeatureItem(CURRENCY_ID_FREE_AD_CURRENCY, "FAD", SC_FEATURE_NAME, balance);
  }
}
