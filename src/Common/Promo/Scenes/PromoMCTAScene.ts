import { PromoScene } from "#Common/Promo/Scenes/PromoScene";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";

/** The `transactionSourceTypeId` of purchases in offers of the type `MultipleCTA`. */
const MCTA_SOURCE_TYPE_ID = 181;

/** An offer with several options to choose from. It closes at the end of the offer, with or without a countdown. */
export class PromoMCTAScene extends PromoScene {
  override init(flag = false) {
    super.init(flag);
    GlobalTimer.Get().subscribe(this.data.offerData!.timeToFinish, this, null, () => this.onClosePressed());
  }

  override getSourceTypeId(): number {
    return MCTA_SOURCE_TYPE_ID;
  }
}
