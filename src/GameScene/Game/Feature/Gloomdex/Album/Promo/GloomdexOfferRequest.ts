import { CRequestV3 } from "#Common/Requests/CRequestV3";

/** The offer of card packs for money, as the server describes it. Times are those of the server, in seconds. */
export interface GloomdexOfferRecord {
  errorCode?: number;
  triggerId: number;
  /** The address of the offer's art. */
  assets: string;
  startDate: number;
  endDate: number;
  offers: unknown[];
}

/** Asks the server whether the player has an offer of card packs for money. */
export class GloomdexOfferRequest extends CRequestV3 {
  constructor() {
    super();
    this.SetName("GloomdexOfferRequest");
    this.SetService("/gloomdexpo/offers");
    this.SetNotRefresh(true);
    this.SetCallImmdeiatelly(true);
  }

  override ValidateResponse(response: { result?: GloomdexOfferRecord } | null): boolean {
    const errorCode = response?.result?.errorCode;
    return typeof errorCode === "number" && errorCode <= 0;
  }
}
