import type { TlpoRecord } from "#servers/offers";

/** Seconds on the device's own clock. */
const now = () => Date.now() / 1000;

/** The personal offer that the store shows beside the coins. It ends by the clock of the device. */
export class KezTlpo {
  readonly endTime: number;

  constructor(readonly json: TlpoRecord & { currentPurchaseCount: number }) {
    const { timeToFinishInSec: left } = json;
    this.endTime = now() + (typeof left === "number" ? left : 0);
  }

  get secondsToEnd(): number {
    return Math.max(0, this.endTime - now());
  }

  get paymentPageId() {
    return this.json.paymentPageId;
  }

  /** 0 stands for any number. */
  get maxPurchaseCount() {
    return this.json.maxPurchaseCount;
  }

  get currentPurchaseCount() {
    return this.json.currentPurchaseCount;
  }

  get offerId() {
    return this.json.offerId;
  }

  get offerTemplateId() {
    return this.json.offerPrioriry;
  }

  get triggerId() {
    return this.json.triggerId;
  }

  isInfinitePurchaseCount(): boolean {
    return this.maxPurchaseCount === 0;
  }

  /** Whether the offer can still be bought. */
  isActive(): boolean {
    const { maxPurchaseCount = -1, currentPurchaseCount } = this;
    return this.secondsToEnd > 0 && (this.isInfinitePurchaseCount() || maxPurchaseCount > currentPurchaseCount);
  }
}
