import { CPurchaseData } from "#Common/Purchases/CPurchaseData";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Says which store purchase the engine is busy with: the servers verify each one before it counts. */
export class CVerifyPurchaseManager {
  /** The purchase that the engine is verifying or restoring now, if there is one. */
  static GetCurrentPurchaseData(): CPurchaseData | undefined {
    return wrap(CPurchaseData, engine.JsVerifyPurchaseManager_GetCurrentPurchaseData()) ?? undefined;
  }
}
