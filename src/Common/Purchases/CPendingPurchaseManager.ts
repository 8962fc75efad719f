import { keptInstance } from "#CorvelFramework/Utils/kept";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    pendingPurchaseManager?: CPendingPurchaseManager;
  }
}

/** Purchases that the store put on hold and cancelled later. */
export class CPendingPurchaseManager {
  static Get(): CPendingPurchaseManager {
    return keptInstance("pendingPurchaseManager", CPendingPurchaseManager);
  }

  GetCancelledDeferredPurchases(): any[] {
    const text = engine.JsPendingPurchaseManager_GetCancelledDeferredPurchases();
    return readJson(text, (failure) => `GetCancelledDeferredPurchases JS error ${failureText(failure)}`) ?? [];
  }

  /** Tells the engine that the client has dealt with a cancelled purchase. */
  CancelledDeferredPurchaseProcessed(storeId: string, offerId: string, creationTimeServer: number) {
    engine.JsPendingPurchaseManager_CancelledDeferredPurchaseProcessed(storeId, offerId, creationTimeServer);
  }
}
