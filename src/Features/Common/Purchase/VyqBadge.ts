import { CVyq } from "#Common/CVyq";
import { CURRENCY_ID_COINS } from "#Common/Purchases/CurrencyIds";
import type { BoughtOption } from "#Common/Purchases/rewardRecords";
import { StringWithDotsFromDouble } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { PurchaseBadge } from "#Features/Common/Purchase/PurchaseBadge";

/** Purchases from pages of this type earn no status points. */
export const PAYMENT_PAGE_TYPE_ID_WITHOUT_VYQ = 191;

/** The status points of the loyalty programme for real money. */
export class VyqBadge extends PurchaseBadge {
  static isActive({ paymentPageTypeId, currencyId, cost }: BoughtOption): boolean {
    const isEarning = paymentPageTypeId !== PAYMENT_PAGE_TYPE_ID_WITHOUT_VYQ && CVyq.IsActivated();
    return isEarning && currencyId === CURRENCY_ID_COINS && Boolean(cost);
  }

  override get path() {
    return `${this.folder}/bonus_vyq.xae`;
  }

  override get labelName() {
    return "points";
  }

  override getText({ cost = 0 }: BoughtOption) {
    return `+${StringWithDotsFromDouble(CVyq.GetStatusPointsForPrice(cost), true)}\nStatus Points`;
  }
}
