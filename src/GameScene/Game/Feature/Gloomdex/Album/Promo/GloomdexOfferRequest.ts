import { CRequestV3 } from "#Common/Requests/CRequestV3";
import type { GloomdexOfferRecord } from "#servers/albums";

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
