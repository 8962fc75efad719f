import { CVyq } from "#Common/CVyq";
import { bound } from "#CorvelFramework/Utils/MMath";

/** No boost changes the name of this status, or of a higher one. */
const FIRST_TOP_STATUS = "Tresslan Diamond";

/** The player's status, with its boosts and its multipliers where they are enabled. */
export class VyqPromosWrapper {
  constructor(
    readonly boostEnabled: boolean,
    readonly multiplierEnabled: boolean,
  ) {}

  isStatusBoostActive(): boolean {
    return this.boostEnabled && CVyq.GetStatusBoostActive();
  }

  /** The levels that boosts add to the status. */
  getStatusBoostFactor(): number {
    return this.isStatusBoostActive() ? CVyq.GetStatusBoostFactorSum() : 0;
  }

  getBoostedStatus(): number {
    return CVyq.GetStatusLevel() + this.getStatusBoostFactor();
  }

  getBoostedStatusName(): string {
    const status = CVyq.GetStatusName();
    if (!this.isStatusBoostActive()) return status;
    const names = CVyq.GetAllStatusNames();
    const place = names.indexOf(status);
    if (place < 0) return "";
    if (place >= names.indexOf(FIRST_TOP_STATUS)) return status;
    return names[bound(0, place + this.getStatusBoostFactor(), names.length - 1)]!;
  }

  /** By how much a running boost multiplies the coins of all options. */
  getBoostedCoinsPackageValue(): number {
    if (!this.isStatusBoostActive()) return 1;
    const { values } = CVyq.GetConfigOfferMultipliers() ?? {};
    const level = this.getBoostedStatus();
    const value = Array.isArray(values) ? values.find(({ tierId }) => tierId === level)?.value : undefined;
    return typeof value === "number" ? value : 1;
  }

  getStatusPointsMultiplier(): number {
    return this.multiplierEnabled ? CVyq.GetStatusPointsPromotionMultiplierSum() : 1;
  }
}
