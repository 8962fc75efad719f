import type { BoughtOption } from "#Common/Purchases/rewardRecords";
import { PurchaseBadge } from "#Features/Common/Purchase/PurchaseBadge";

/** A badge for popups of modules: those of the client don't show it. */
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
