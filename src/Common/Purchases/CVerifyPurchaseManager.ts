import { CPurchaseData } from "#Common/Purchases/CPurchaseData";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The engine has the servers verify each store purchase before it counts. */
export class CVerifyPurchaseManager {
  /** The purchase that the engine is verifying now, if there is one. */
  static GetCurrentPurchaseData(): CPurchaseData | undefined {
    return wrap(CPurchaseData, engine.JsVerifyPurchaseManager_GetCurrentPurchaseData()) ?? undefined;
  }
}
