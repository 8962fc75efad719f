import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { engine } from "#engine";
import { FEATURE_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";

// What other features get to know of the store.

/** The record that the store shares with other features: whether it is open, on which tab, and what it may show. */
export function getSharedRecord(): Record<string, any> {
  const storage = CFeatureSharedStorage.GetInstance();
  return (storage.proxy && storage.GetData(engine.eSharedStorageFeatureType.eFT_NewCashier)) ?? {};
}

export function addValueToFeatureSharedStorage(change: (record: Record<string, any>) => void) {
  const storage = CFeatureSharedStorage.GetInstance();
  const record = getSharedRecord();
  change(record);
  if (storage.proxy) storage.Add(engine.eSharedStorageFeatureType.eFT_NewCashier, record);
}

/** Sends a message to all features but the store itself; `code` is one of `CashierProtocolSendCode`. */
export function sendMessageForAll(code: number, payload: object) {
  FeatureMessageManager.Get()?.SendMessageForAll({ action: code, payload }, FEATURE_NAME);
}

/** From where the player came to the store, if another feature has put that into the shared record; else empty. */
export function getOrigin(): string {
  const { origin } = getSharedRecord();
  return typeof origin === "string" ? origin : "";
}
