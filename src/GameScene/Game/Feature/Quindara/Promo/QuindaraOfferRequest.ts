import { CRequestV3 } from "#Common/Requests/CRequestV3";
import type { PackOffer, QuindaraOfferRecord } from "#servers/albums";

/** The offer as `QuindaraPromoManager` keeps it. */
export class DataPromo {
  readonly validDate: { startDate: number; endDate: number };

  constructor(
    readonly triggerId: number,
    readonly assets: unknown,
    startDate: number,
    endDate: number,
    readonly offers: PackOffer[],
  ) {
    this.validDate = { startDate, endDate };
  }
}

/** Asks which packs the player may buy for money. The sender passes the answered request to `ParseRequestResponse`. */
export class QuindaraOfferRequest extends CRequestV3 {
  constructor() {
    super();
    this.SetName("QuindaraOfferRequest");
    this.SetService("/quindarapo/offers");
    this.SetNotRefresh(true);
    this.SetCallImmdeiatelly(true);
  }

  override ValidateResponse(response: { result?: QuindaraOfferRecord } | null): boolean {
    const errorCode = response?.result?.errorCode;
    return typeof errorCode === "number" && errorCode <= 0;
  }
}
