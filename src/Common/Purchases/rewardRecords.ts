import { recordsIn } from "#CorvelFramework/Utils/records";

/** One bought reward, as payment pages list it and as it travels to the popups and flows behind a purchase. */
export interface RewardRecord {
  skuId: number;
  /** What it brings, such as an amount: `data` as the page has it, `skuData` once the purchase is known. */
  data?: any;
  skuData?: any;
  /** What the servers said of it: whether it was granted, and what came of it. */
  rewarded?: boolean;
  rewardResult?: any;
}

/** What the servers say of a bought SKU. */
export interface SkuDetail {
  skuId: number;
  rewarded?: boolean;
  rewardResult?: any;
}

/** A bought option of a payment page, as far as the confirmation looks into it. */
export interface BoughtOption {
  optionId?: number;
  currencyId: number;
  cost?: number;
  /** The type of its page. */
  paymentPageTypeId?: number;
  bundle: { latestSkuState: RewardRecord }[];
}

/** In the servers' answer to a purchase. */
export function skuDetailsOf(answer: any): SkuDetail[] {
  return recordsIn(answer?.result?.transactionInfo?.transactionDetails?.skuDetails);
}

export const skuDataOf = (record: RewardRecord): any => record.skuData ?? record.data;

/** What a bundle brings. Its items may come without their state: then they are the records. */
export function recordsOf(bundle: readonly any[]): RewardRecord[] {
  return recordsIn(bundle).map((item) => item.latestSkuState ?? item);
}
