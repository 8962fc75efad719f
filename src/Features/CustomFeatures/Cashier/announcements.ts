import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { engine } from "#engine";
import { FEATURE_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";

// What other features get to know of the store.

/** Changes the record that the store shares with them: whether it is open, on which tab, and what it may show. */
export function addValueToFeatureSharedStorage(change: (record: Record<string, any>) => void) {
  const storage = CFeatureSharedStorage.GetInstance();
  if (!storage?.proxy) return;
  const { eFT_NewCashier } = engine.eSharedStorageFeatureType;
  const record = storage.GetData(eFT_NewCashier) ?? {};
  change(record);
  storage.Add(eFT_NewCashier, record);
}

/** Tells everybody but the store itself; `code` is one of `CashierProtocolSendCode`. */
export function sendMessageForAll(code: number, payload: object) {
  FeatureMessageManager.Get()?.SendMessageForAll({ action: code, payload }, FEATURE_NAME);
}

/** From where the player came to the store, when somebody has said so in that record. */
export function getOrigin(): string {
  const record = CFeatureSharedStorage.GetInstance()?.GetData(engine.eSharedStorageFeatureType.eFT_NewCashier);
  return typeof record?.origin === "string" ? record.origin : "";
}
