import { CRequestV3 } from "#Common/Requests/CRequestV3";

/** Card packs for money, as the store takes them; an element says what the buyer gets. */
export interface PackOffer {
  priceUsd: number;
  data?: { elements?: { data: { amount: number; packType: number } }[] };
}

/** The whole offer. Its times are those of the server, in seconds. */
export interface QuindaraOfferRecord {
  errorCode?: number;
  triggerId: number;
  assets: unknown;
  startDate: number;
  endDate: number;
  offers: PackOffer[];
}

/** The offer that is kept. */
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

/** Asks which card packs the player may buy for money. Who sends it hands it to the promo manager afterwards. */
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
