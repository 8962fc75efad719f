import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { failureText, maskSecrets } from "#CorvelFramework/Utils/maskSecrets";
import { readJson, withoutGaps } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import type { PageAnswer } from "#engine/storefront";
import type { PaymentPageRecord, SkuRecord } from "#servers/paymentPages";

/** The base addresses of the storefront's services. */
export interface KezEndpoints {
  offersService: string;
  paymentPageService: string;
  assetsService: string;
}

/** Gets the page, or null with a result other than `Success` of `eKezPaymentPageResult`. */
export type PageCallback = (page: PaymentPageRecord | null, resultCode: number, errorMessage: string) => void;

/** The engine's client of the storefront. When it has a page already, it calls back before the call returns. */
export class KezManager {
  static LoadPageForTypeID(type: number, owner: CNode, callback: PageCallback) {
    engine.JsKezManager_LoadPageForTypeID(type, handleOf(owner), reading(callback));
  }

  /** Here, `type` is the id of the page, not of its type. */
  static LoadPageForID(type: number, owner: CNode, callback: PageCallback) {
    engine.JsKezManager_LoadPageForID(type, handleOf(owner), reading(callback));
  }

  static IsCouponBenefitApplied(sku: SkuRecord | null | undefined): boolean {
    const benefits = sku?.skuMetadata?.appliedBenefits;
    return Array.isArray(benefits) && benefits.some((benefit) => benefit?.type === "COUPON");
  }

  /** Whether options show what they were worth before the coupon, crossed out. */
  static IsCouponShowOldValues(couponId: unknown): boolean {
    return engine.JsKezManager_IsCouponShowOldValues(couponId);
  }

  /** Returns null if the engine knows no addresses. */
  static GetEndpoints(): KezEndpoints | null {
    const text = engine.JsKezManager_GetEndpoints();
    return readJson(text, (failure) => `GetEndpoints failed to parse json. error: ${failure}`);
  }

  /** Restores the player's store purchases; a waiting indicator stands on `activity_owner` meanwhile. */
  static PerformPurchasesRestore(activity_owner: CNode, callback_owner: CNode, callback: () => void) {
    engine.JsKezManager_PerformPurchasesRestore(handleOf(activity_owner), handleOf(callback_owner), callback);
  }
}

function reading(callback: PageCallback): PageAnswer {
  return (text, resultCode, errorMessage) => {
    const { Success, Error: Failed } = engine.eKezPaymentPageResult;
    if (resultCode !== Success) return callback(null, resultCode, errorMessage);
    let page: PaymentPageRecord;
    try {
      page = JSON.parse(text ?? "", withoutGaps);
    } catch (failure) {
      const shown = maskSecrets(String(text));
      const complaint = `Failed to parse page from string. page_str = ${shown}; error = ${failureText(failure)}`;
      engine.LOG_ERROR(complaint);
      return callback(null, Failed, complaint);
    }
    callback(page, resultCode, errorMessage);
  };
}
