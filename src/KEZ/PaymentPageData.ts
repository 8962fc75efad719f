import { engine } from "#engine";
import type { PaymentPageOptionRecord, PaymentPageRecord, SkuRecord } from "#servers/paymentPages";

/** One item of an option, as screens read it. */
export class PaymentPageBundleData {
  skuId: number;
  skuData: any;
  baseAmount: unknown;
  multiplierResponse: SkuRecord["latestSkuState"]["multiplierResponse"];
  roundPolicy: unknown;
  skuDataMultipliableFields: unknown;
  amountBeforeMultiplierContribution: number;
  finalAmountBeforeMultiplierContribution: number;
  coinsSalePercentage: number;
  skuMetadata: SkuRecord["skuMetadata"];

  constructor(readonly origin: SkuRecord) {
    const state = origin.latestSkuState;
    this.skuId = state.skuId;
    this.skuData = state.data;
    this.baseAmount = state.baseAmount;
    this.multiplierResponse = state.multiplierResponse;
    this.roundPolicy = state.roundPolicy;
    this.skuDataMultipliableFields = state.skuDataMultipliableFields;
    this.amountBeforeMultiplierContribution = state.amountBeforeMultiplierContribution || 0;
    this.finalAmountBeforeMultiplierContribution = state.finalAmountBeforeMultiplierContribution || 0;
    this.coinsSalePercentage = state.coinsSalePercentage || 0;
    this.skuMetadata = origin.skuMetadata;
  }
}

/** One thing to buy, as screens read it. */
export class PaymentPageOptionData {
  optionId: number;
  currencyId: number;
  cost: number;
  oldCost: number;
  mobileProductName: unknown;
  mobileProductId: unknown;
  pageAttributeId: unknown;
  paymentTypeId: unknown;
  bundleId: unknown;
  additionalData: any;
  activatedStoreCoupons: any[] | undefined;
  bundle: PaymentPageBundleData[];

  /** `origin` is the storefront's record, with which purchases are started. */
  constructor(readonly origin: PaymentPageOptionRecord) {
    this.optionId = origin.optionId;
    this.currencyId = origin.currencyId;
    this.cost = origin.cost;
    this.oldCost = origin.oldCost ?? 0;
    this.mobileProductName = origin.mobileProductName;
    this.mobileProductId = origin.mobileProductId;
    this.pageAttributeId = origin.pageAttributeId;
    this.paymentTypeId = origin.paymentTypeId;
    this.bundleId = origin.bundleId;
    this.additionalData = origin.additionalData;
    this.activatedStoreCoupons = origin.activatedStoreCoupons;
    this.bundle = (origin.bundle ?? []).map((sku) => new PaymentPageBundleData(sku));
  }
}

/**
 * What can be bought in one place. The payment-page manager shares its records: whoever holds one sees it change when
 * the page loads or is refreshed. Promotions fill records of their own from pages that the engine hands them.
 */
export class PaymentPageData {
  pageId = -1;
  /** The storefront's record of the page; undefined until the page has loaded. */
  origin?: PaymentPageRecord;
  /** The options of the page, sorted by id. */
  options: PaymentPageOptionData[] = [];
  pageTypeId = -1;
  additionalData: any = {};
  optionsSegmentId: number | undefined = -1;
  paymentMethodId: number | undefined = -1;
  resolveRequestId: string | undefined = "";
  /** A member of `eKezPaymentPageResult`: `NotFound` until the page loads or fails. */
  status = engine.eKezPaymentPageResult.NotFound;

  /** Takes over a page that has loaded. If `page` can't be read, nothing changes, and the caller gets the error. */
  update(page: PaymentPageRecord) {
    this.options = page.options
      .map((option) => new PaymentPageOptionData(option))
      .sort((one, other) => one.optionId - other.optionId);
    this.pageId = page.pageId;
    this.origin = page;
    this.pageTypeId = page.pageTypeId;
    this.additionalData = page.additionalData;
    this.optionsSegmentId = page.optionsSegmentId;
    this.paymentMethodId = page.paymentMethodId;
    this.resolveRequestId = page.resolveRequestId;
    this.status = engine.eKezPaymentPageResult.Success;
  }

  setStatusError() {
    this.status = engine.eKezPaymentPageResult.Error;
  }

  get isLoaded(): boolean {
    return this.status === engine.eKezPaymentPageResult.Success;
  }
}
