import { CRequestV3 } from "#Common/Requests/CRequestV3";

/** An offer that `StartBuyItem` takes. `elements` says how many packs the buyer gets, and of which type. */
export interface PackOffer {
  priceUsd: number;
  data?: { elements?: { data: { amount: number; packType: number } }[] };
}

/** The server's answer, with all offers. Its times are those of the server, in seconds. */
export interface QuindaraOfferRecord {
  errorCode?: number;
  triggerId: number;
  assets: unknown;
  startDate: number;
  endDate: number;
  offers: PackOffer[];
}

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
