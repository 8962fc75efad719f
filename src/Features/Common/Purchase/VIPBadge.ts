import type { BoughtOption } from "#Common/Purchases/rewardRecords";
import { PurchaseBadge } from "#Features/Common/Purchase/PurchaseBadge";

/** No purchase of the client itself earns it; game modules offer it. */
export class VIPBadge extends PurchaseBadge {
  static isActive(_offer: BoughtOption): boolean {
    return false;
  }

  override get path() {
    return `${this.folder}/bonus_vip.xae`;
  }

  override get labelName() {
    return "vip";
  }

  override getText() {
    return "+20 Coins\nin Your Inbox";
  }
}
